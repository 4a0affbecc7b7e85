namespace Corvel.Service;

using System.Diagnostics;
using System.Runtime.InteropServices;

/// <summary>Game windows that play over the service, each with a folder and a player of its own.</summary>
sealed class Visitors(ServiceHouse house, string? beginning)
{
    static readonly string[] Names = ["Marta", "Agnes", "Otto", "Ilse", "Hugo", "Rosa"];

    readonly List<Process> windows = [];

    /// <summary>Ends when the last window is closed; without any, or if it goes on, when somebody stops the program.</summary>
    public async Task Receive(int count, bool goesOn)
    {
        var stop = new TaskCompletionSource();
        using var interrupted = StopOn(PosixSignal.SIGINT, stop);
        using var terminated = StopOn(PosixSignal.SIGTERM, stop);
        Console.WriteLine($"""
            The service answers at 127.0.0.1:{house.Host.Port}. Who closes a window comes back as the same player with:
              dotnet run --no-build --project game -- {string.Join(' ', ArgumentsOf(Names[0]))}
            """);
        for (var seat = 1; seat <= count; seat++) Open(Names[(seat - 1) % Names.Length], "", count);
        var closed = count == 0 || goesOn ? stop.Task : Task.WhenAll(windows.Select(window => window.WaitForExitAsync()));
        await Task.WhenAny(closed, stop.Task);
        foreach (var window in windows.Where(window => !window.HasExited)) Close(window);
        await Task.WhenAll(windows.Select(window => window.WaitForExitAsync()));
    }

    /// <param name="device">Another one than usual, on which the player has no game yet.</param>
    /// <param name="seats">For so many windows there is to be room.</param>
    public void Open(string name, string device, int seats = 2)
    {
        var seat = windows.Count(window => !window.HasExited) + 1;
        // Built beside this program.
        var build = new DirectoryInfo(AppContext.BaseDirectory);
        var game = Path.Combine(build.Parent!.Parent!.FullName, "Corvel.Game", build.Name, "Corvel.Game.dll");
        var window = Process.Start(new ProcessStartInfo("dotnet", [game, .. ArgumentsOf(name, device), "--seat", $"{seat}/{Math.Max(seat, seats)}"]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        window.OutputDataReceived += (_, line) => PassOn(name, line.Data);
        window.ErrorDataReceived += (_, line) => PassOn(name, line.Data);
        window.BeginOutputReadLine();
        window.BeginErrorReadLine();
        windows.Add(window);
    }

    /// <summary>What a window says about itself would hide what happens between them.</summary>
    static void PassOn(string name, string? line)
    {
        if (line?.StartsWith("Error", StringComparison.Ordinal) == true) Console.WriteLine($"{name}'s window: {line}");
    }

    IEnumerable<string> ArgumentsOf(string name, string device = "") =>
    [
        "--service", $"127.0.0.1:{house.Host.Port}", "--trust", house.CertificateFile, "--folder", Path.Combine(house.Folder, $"{name} {device}".Trim()), "--name", name,
        "--log-desk", house.Host.Logs!.AddressBelow(house.Host.ContentAddress),
        .. beginning is null ? (string[])[] : ["--as", beginning],
    ];

    static PosixSignalRegistration StopOn(PosixSignal signal, TaskCompletionSource stop) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        stop.TrySetResult();
    });

    /// <summary>As if the player had closed it.</summary>
    static void Close(Process window)
    {
        if (OperatingSystem.IsWindows()) window.CloseMainWindow();
        else Signal(window.Id, 15);
    }

    [DllImport("libc", EntryPoint = "kill")]
    static extern int Signal(int process, int signal);
}
