namespace Corvel.Model;

public static partial class CommonModelExtensions
{
    /// <summary>The message, then a line for the parameter and one for the extra text, where they are given.</summary>
    public static string BuildErrorMessage(string defaultMessage, string? paramName, string? extraInfo)
    {
        var message = defaultMessage + Environment.NewLine;
        if (!string.IsNullOrEmpty(paramName))
            message += $"Parameter: {paramName}.{Environment.NewLine}";
        if (!string.IsNullOrEmpty(extraInfo))
            message += $"Extra info: {extraInfo}";
        return message;
    }

    static ArgumentNullException MissingArgument(string? paramName, string? message) =>
        string.IsNullOrEmpty(message) ? new(paramName ?? "") : new(paramName ?? "", message);
}
