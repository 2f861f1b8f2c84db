Console.WriteLine("Keepfall");
