/*
 * Holds a text with the id that ties it to its later answer, and normalises its input on
 * construction.
 */
namespace Orlend.Sdk.Pipeline;

/// <summary>One text that waits for a verdict; "*" lets the service find out the language.</summary>
public sealed class ProfanityCheckRequest
{
    public const string AnyLanguage = "*";

    /// <summary>
    /// Shared by the whole process and raised atomically, so concurrent requests get different ids;
    /// the first is 1.
    /// </summary>
    static long _lastId;

    public ProfanityCheckRequest()
    {
    }

    public ProfanityCheckRequest(ModerationValueType textType, string? text, string? textLanguage)
    {
        Id = GenerateRequestId();
        TextType = textType;
        // Null becomes an empty text, and " Bob " becomes "Bob".
        Text = text?.Trim() ?? "";
        TextLanguage = string.IsNullOrEmpty(textLanguage) ? AnyLanguage : textLanguage;
    }

    public long Id { get; set; }

    public ModerationValueType TextType { get; set; }

    public string Text { get; set; } = "";

    public string TextLanguage { get; set; } = AnyLanguage;

    public int RetryCount { get; set; }

    public static long GenerateRequestId() => Interlocked.Increment(ref _lastId);

    /// <summary>
    /// Takes a fresh id, so an answer to the earlier attempt no longer matches.
    /// </summary>
    public void Retry()
    {
        Id = GenerateRequestId();
        RetryCount++;
    }
}
