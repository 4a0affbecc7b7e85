using System.Globalization;
using Corvel.Benchmarks;

switch (args)
{
    case ["swaps", var count]:
        SwapBenchmark.Run(int.Parse(count, CultureInfo.InvariantCulture));
        return 0;
    default:
        Console.Error.WriteLine("Usage: swaps <count>");
        return 1;
}
