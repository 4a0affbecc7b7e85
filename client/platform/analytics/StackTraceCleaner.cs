namespace Orlend.Sdk.Analytics.Client;

using System.Text;
using System.Text.RegularExpressions;

/// <summary>Leaves of a stack trace what helps to find the fault.</summary>
public static partial class StackTraceCleaner
{
    const string EmptyPlace = " (at <00000000000000000000000000000000>:0)";

    /// <summary>Puts a count in the place of the lines that only say that something was awaited. Text behind the last line end is left out.</summary>
    public static string RemoveAsyncLines(string stackTrace)
    {
        var (result, cut, start) = (new StringBuilder(), 0, 0);
        for (int end; (end = stackTrace.IndexOf('\n', start)) >= 0; start = end + 1)
        {
            var line = stackTrace[start..end].TrimEnd('\r');
            if (AsyncStateMachineFilter.IsMatch(line))
            {
                cut++;
                continue;
            }
            if (cut > 0) result.Append($"{cut} line{(cut == 1 ? "" : "s")} cut").AppendLine();
            cut = 0;
            result.Append(line.Replace(EmptyPlace, "", StringComparison.Ordinal)).AppendLine();
        }
        return result.ToString();
    }

    /// <summary>The result is never longer than the size, its own note included.</summary>
    public static string CutToSize(string stackTrace, int maxSize)
    {
        if (maxSize >= stackTrace.Length) return stackTrace;
        var note = $"{Environment.NewLine}(Stack trace cut to {maxSize} characters)";
        return maxSize < 2 * note.Length ? stackTrace[..maxSize] : stackTrace[..(maxSize - note.Length)] + note;
    }

    [GeneratedRegex(@"^\s*(at )?(Corvel\.Engine\.MainContext|System\.Runtime\.CompilerServices|System\.Threading\.(Tasks\.Task|Tasks\.AwaitTaskContinuation|Tasks\.SynchronizationContextAwaitTaskContinuation|ExecutionContext|ContextCallback|SendOrPostCallback)|System\.Delegate|System\.Action)\b|^--- End of stack trace from previous location ---")]
    private static partial Regex AsyncStateMachineFilter { get; }
}
