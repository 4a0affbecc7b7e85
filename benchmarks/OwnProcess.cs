namespace Corvel.Benchmarks;

using System.Diagnostics;

/// <summary>This program once more: what a process has done once, it does quickly from then on.</summary>
static class OwnProcess
{
    /// <summary>Returns what it says.</summary>
    /// <exception cref="InvalidOperationException">It failed.</exception>
    public static string Run(params string[] arguments)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(OwnProcess).Assembly.Location);
        foreach (var argument in arguments) start.ArgumentList.Add(argument);
        using var process = Process.Start(start)!;
        var said = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0 ? said : throw new InvalidOperationException($"\"{string.Join(' ', arguments)}\" failed. {said}");
    }
}
