namespace Corvel.Client.Tests;

using System.Diagnostics;
using System.Globalization;
using Corvel.Client.Tests.App.Saves;
using Corvel.Client.Tests.Net;
using Corvel.Tests;

/// <summary>What tests let run beside themselves: to kill it, or to see that another process comes to the same result.</summary>
static class OtherProcess
{
    public static Process Start(params string[] arguments) => Process.Start(
        new ProcessStartInfo("dotnet", [typeof(OtherProcess).Assembly.Location, .. arguments]) { RedirectStandardOutput = true })!;

    static void Main(string[] arguments)
    {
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
