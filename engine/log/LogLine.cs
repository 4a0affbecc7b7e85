namespace Corvel.Engine;

/// <summary>What somebody wrote to the log.</summary>
/// <param name="Text">With the message of the exception, if one came along.</param>
/// <param name="Trace">The whole exception; empty without one.</param>
public readonly record struct LogLine(LogLevel Level, string Text, string Trace);
