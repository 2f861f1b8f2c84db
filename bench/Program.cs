// Writes one line of text to the console and ends.
Console.WriteLine("Keepfall");
