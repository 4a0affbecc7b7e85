namespace Corvel.DevTools;

/// <summary>Cuts long texts for readers of logs that only take short lines. The numbers let them put the pieces together.</summary>
public sealed class LogSplitter(string prefix, int maxLength)
{
    static int _messageId;

    /// <summary>The next message, of whichever splitter, gets the next number once this one was read to its end.</summary>
    public IEnumerable<string> SplitMessage(string message)
    {
        for (var (from, piece) = (0, 0); from < message.Length; from += maxLength, piece++)
            yield return $"{prefix}:({_messageId}|{piece}):{message.AsSpan(from, Math.Min(maxLength, message.Length - from))}";
        _messageId++;
    }
}
