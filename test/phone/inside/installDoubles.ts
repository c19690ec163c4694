// Stands in for the phone's Kotlin, Swift and C++. Metro runs it before any module of React Native.
import "./eventLoop";
import "./fabric";
import "./turboModules";
import "./expoModules";
