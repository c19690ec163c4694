// Some libraries' types ask for Node's. In the phone build they get these, as a phone has nothing of Node's.
