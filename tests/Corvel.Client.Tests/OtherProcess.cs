namespace Corvel.Client.Tests;

using System.Diagnostics;
using System.Globalization;

/// <summary>What tests let run beside themselves: to kill it, or to see that another process comes to the same result.</summary>
static class OtherProcess
{
    public static Process Start(params string[] arguments) => Process.Start(
        new ProcessStartInfo("dotnet", [typeof(OtherProcess).Assembly.Location, .. arguments]) { RedirectStandardInput = true, RedirectStandardOutput = true })!;

    static void Main(string[] arguments)
    {
        // Nobody is left alone: the input ends with the test that started this one.
        new Thread(() =>
        {
            Console.In.ReadToEnd();
            Environment.Exit(1);
        }) { IsBackground = true }.Start();
        switch (arguments)
        {
            case ["save", var folder]: SavingProgram.Run(folder); break;
            case ["play", var folder, var seed]: PlayingProgram.Run(folder, int.Parse(seed, CultureInfo.InvariantCulture)); break;
            case ["tour", var battles]:
                Console.WriteLine(new GrandTour(ShippedContent.Load()).Play(int.Parse(battles, CultureInfo.InvariantCulture)).State);
                break;
            default: throw new ArgumentException($"Nobody knows how to {string.Join(' ', arguments)}.");
        }
    }
}
