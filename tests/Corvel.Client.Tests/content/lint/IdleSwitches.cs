namespace Corvel.Client.Tests.Content;

using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

/// <summary>Does anybody ask for every feature that can be switched off?</summary>
sealed partial class IdleSwitches : IContentCheck
{
    /// <summary>
    /// The market has one face only, the diaries are read where they are fought, the survey is closed by its missing address, and
    /// the others ask for leave that only phones give.
    /// </summary>
    static readonly string[] s_closeNothing = ["NewShopUI", "ReadableDiaries", "Survey", "IdfaDialog", "IdfaIntroPopup"];

    /// <summary>Whatever follows the one word that code and templates have for it.</summary>
    static readonly Lazy<HashSet<string>> s_asked = new(() =>
    [
        .. from folder in new[] { "client", "model", "assets" }
           from file in Directory.EnumerateFiles(Path.Combine(Path.GetDirectoryName(ThisFile())!, "../../../..", folder), "*.*", SearchOption.AllDirectories)
           where file.EndsWith(".cs", StringComparison.Ordinal) || file.EndsWith(".xml", StringComparison.Ordinal)
           from Match question in Question.Matches(File.ReadAllText(file))
           select question.Groups[1].Value,
    ]);

    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        from record in content[nameof(FeatureUnlockDefinition)]
        let feature = ((FeatureUnlockDefinition)record.Read).Feature.ToString()
        where !s_closeNothing.Contains(record.Id) && !s_asked.Value.Contains(feature)
        select record.Mistake($"nobody asks for {feature}", "Let what it is named after ask for it, or it closes nothing");

    static string ThisFile([CallerFilePath] string path = "") => path;

    [GeneratedRegex(@"FeatureUnlock\w*\W+(?!FeatureUnlock)(\w+)", RegexOptions.IgnoreCase)]
    private static partial Regex Question { get; }
}
