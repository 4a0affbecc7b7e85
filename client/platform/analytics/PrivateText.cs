namespace Orlend.Sdk.Analytics.Client;

using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

/// <summary>What the log and exceptions say is written for the one who sits before the machine. This takes out what concerns nobody else.</summary>
static partial class PrivateText
{
    const string ThisFile = "client/platform/analytics/PrivateText.cs";

    static readonly string SourceFolder = FindSourceFolder();
    static readonly string HomeFolder = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);

    /// <summary>
    /// The text without what opens the player's account. Of paths only that stays which lies below the project, and of all others
    /// the name of the file.
    /// </summary>
    public static string Remove(string text)
    {
        text = Secrets.Hide(text).Replace(SourceFolder, "", StringComparison.Ordinal).Replace(AppContext.BaseDirectory, "", StringComparison.Ordinal);
        // The player's name may hold a blank, where a path seems to end.
        if (HomeFolder.Length > 1) text = text.Replace(HomeFolder, "", StringComparison.Ordinal);
        return FolderOfFile.Replace(UnreadableValue.Replace(text, "..."), "");
    }

    static string FindSourceFolder([CallerFilePath] string path = "") => path[..^ThisFile.Length];

    /// <summary>A reader repeats what it could not make sense of, and that may be what somebody wrote to a neighbour.</summary>
    [GeneratedRegex(@"(?<=Error converting value )"".*?""(?= to type)|(?<=Could not convert string to [\w.]+: ).*?(?=\. Path ')|(?<=(value|input string) )'.*?'(?= was not )", RegexOptions.Singleline)]
    private static partial Regex UnreadableValue { get; }

    /// <summary>Addresses on the net have their slashes behind a colon or a name.</summary>
    [GeneratedRegex(@"(?<![\w:/\\.<])([A-Za-z]:)?[/\\]([^/\\\s'"":]+[/\\])+")]
    private static partial Regex FolderOfFile { get; }
}
