Console.WriteLine("Tidehold");
