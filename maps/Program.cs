using MapKit;

if (args is not [var folder])
{
    Console.Error.WriteLine("Where do the stages go? dotnet run --project maps -- <folder>");
    return 1;
}

Directory.CreateDirectory(folder);
foreach (var (name, text) in MoorWriter.WriteAll())
    File.WriteAllText(Path.Combine(folder, name), text);
return 0;
