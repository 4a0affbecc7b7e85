namespace Corvel.Gallery;

/// <summary>Begins a translation, or brings it up to date after English texts have changed, and tells what is still to be done.</summary>
static class Translate
{
    /// <param name="language">Such as "de-DE"; without one it is every language that the game has.</param>
    public static int Run(string? language)
    {
        if (language is not null && (language == Translation.English || !CorvelLanguageCodeExtension.Names.Contains(language)))
        {
            Console.Error.WriteLine($"The game can learn {string.Join(", ", CorvelLanguageCodeExtension.Names.Except([Translation.English]))}, but not \"{language}\".");
            return 1;
        }
        var mistakes = new List<string>();
        foreach (var code in language is null ? Translation.Languages.ToList() : [language])
        {
            foreach (var lost in new Translation(code).Update()) Console.WriteLine($"{code}: {lost.Key} is gone, English does not say it any more: \"{lost.Text}\"");
            var translation = new Translation(code);
            foreach (var work in translation.FindWork()) Console.WriteLine(work);
            mistakes.AddRange(translation.FindMistakes());
        }
        foreach (var mistake in mistakes) Console.Error.WriteLine(mistake);
        return mistakes.Count > 0 ? 1 : 0;
    }
}
