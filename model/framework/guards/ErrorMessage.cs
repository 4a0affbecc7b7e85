namespace Corvel.Model;

public static partial class CommonModelExtensions
{
    /// <summary>The message, then a line for the parameter and one for the extra text, where they are given.</summary>
    public static string BuildErrorMessage(string defaultMessage, string? paramName, string? extraInfo)
    {
        var message = defaultMessage + Environment.NewLine;
        if (!string.IsNullOrEmpty(paramName)) message += $"Parameter: {paramName}.{Environment.NewLine}";
        if (!string.IsNullOrEmpty(extraInfo)) message += $"Extra info: {extraInfo}";
        return message;
    }

    /// <summary>The texts are made here, so that the guards stay small enough to cost a battle nothing.</summary>
    static ArgumentException Refuse<T>(T value, string? paramName, string reason, string message = "") =>
        new($"{paramName} {value} {reason}{message}");

    static ArgumentException Refuse<T>(T value, string? paramName, string comparison, T limit, string message) =>
        new($"{paramName} {value} {comparison} {limit}.{message}");

    static ArgumentNullException MissingArgument(string? paramName, string? message) =>
        string.IsNullOrEmpty(message) ? new(paramName ?? "") : new(paramName ?? "", message);
}
