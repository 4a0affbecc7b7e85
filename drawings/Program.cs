// The build runs this: it reads all drawings, so that no player has to wait for it.
Corvel.Engine.DrawingBook.Write(args[0], args[1]);
