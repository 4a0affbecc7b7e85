namespace Corvel.Gallery;

using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>Draws many screens and popups in one run, each as a picture of its own and all together on contact sheets.</summary>
static partial class ManyScreens
{
    /// <param name="check">Then only those pictures stay that show a text without enough room.</param>
    /// <param name="wishes">A window such as "1080x2400", a language such as "de-DE" or "longer", and what to draw: ways as for one picture, or parts of names. Without any of these it is everything.</param>
    public static int Take(string folder, string player, string[] wishes, TextCheck? check = null)
    {
        Directory.CreateDirectory(folder);
        var window = wishes.Select(wish => Window().Match(wish)).FirstOrDefault(match => match.Success);
        var language = wishes.FirstOrDefault(wish => Language().IsMatch(wish)) ?? "en-US";
        using var tour = window is null ? new Tour(player, language) : new Tour(player, language, Number(window.Groups[1]), Number(window.Groups[2]));
        var asked = wishes.Where(wish => !Window().IsMatch(wish) && !Language().IsMatch(wish)).ToList();
        var drawn = new List<string>();
        var all = tour.FindNames();
        foreach (var name in asked.Count == 0 ? all : asked.SelectMany(wish => Find(wish, all)).Distinct())
        {
            try
            {
                tour.Show(name);
                tour.Play(2);
            }
            catch (Exception error)
            {
                Console.Error.WriteLine($"{name} is not drawn: {error.Message}");
                continue;
            }
            using var photograph = Stage.Current.Photograph();
            var file = ContactSheet.FileOf(folder, name);
            photograph.SavePng(file);
            if (check?.Examine(name, file) == false) File.Delete(file);
            else drawn.Add(name);
        }
        ContactSheet.Write(folder, drawn);
        return (drawn.Count > 0) == (check is null) ? 0 : 1;
    }

    static IEnumerable<string> Find(string wish, IReadOnlyList<string> all)
    {
        if (all.Contains(wish)) return [wish];
        var similar = all.Where(name => name.Contains(wish, StringComparison.OrdinalIgnoreCase)).ToList();
        return similar.Count > 0 ? similar : [wish];
    }

    static int Number(Group digits) => int.Parse(digits.Value, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"^(\d+)x(\d+)$")]
    private static partial Regex Window();

    [GeneratedRegex($"^([a-z]{{2}}-[A-Z0-9]{{2,3}}|{LongerTexts.Name})$")]
    private static partial Regex Language();
}
