using System.Diagnostics;
using Corvel.Packages;

var root = new DirectoryInfo(AppContext.BaseDirectory);
while (!File.Exists(Path.Combine(root.FullName, "Brenmoor.slnx"))) root = root.Parent ?? throw new DirectoryNotFoundException("The packages are made from the game's sources.");
var output = Path.Combine(root.FullName, "artifacts", "packages");
var packages = Package.All.Where(package => args.Length == 0 || args.Contains(package.Name)).ToList();
if (packages.Count < args.Length)
{
    Console.Error.WriteLine($"Which packages? dotnet run --project packages -- [{string.Join("] [", Package.All.Select(package => package.Name))}]");
    return 1;
}

if (Directory.Exists(output)) Directory.Delete(output, recursive: true);
Directory.CreateDirectory(output);
var icon = new Icon(Path.Combine(root.FullName, "assets", "interface", "AppIcon.svg"));
var windowsIcon = Path.Combine(output, "Brenmoor.ico");
File.WriteAllBytes(windowsIcon, icon.ForWindows());
await DotnetAsync("restore", "game", "-p:ForPlayers=true");
await DotnetAsync("build", "client", "-c", "Release");
// What they share is built: the rest of each has files of its own.
await Task.WhenAll(packages.Select(async package =>
{
    var parts = Path.Combine(output, package.Name);
    await DotnetAsync("publish", "game", "-c", "Release", "-r", package.Runtime, "-p:ForPlayers=true", $"-p:ApplicationIcon={windowsIcon}",
        "--no-restore", "-p:BuildProjectReferences=false", "-o", Path.Combine(parts, "game"));
    var file = package.Pack(parts, icon, output);
    Directory.Delete(parts, recursive: true);
    Console.WriteLine($"{file}: {new FileInfo(file).Length / 1e6:0.0} MB");
}));
File.Delete(windowsIcon);
return 0;

async Task DotnetAsync(params string[] arguments)
{
    using var dotnet = Process.Start(new ProcessStartInfo("dotnet", [.. arguments, "-v", "q", "--nologo"]) { WorkingDirectory = root.FullName })!;
    await dotnet.WaitForExitAsync();
    if (dotnet.ExitCode != 0) throw new InvalidOperationException($"dotnet {string.Join(' ', arguments)} failed.");
}
