/*
 * Builds a canvas with one text object per language, steps the loop once without letting time pass
 * and saves a photograph of the stage under the given path.
 */
namespace Corvel.Gallery;

/// <summary>Draws one sentence in each language that the game knows, in the font of its readers.</summary>
static class LanguagePage
{
    public static int Take(string picture)
    {
        KnownTypes.Register(typeof(DataContext).Assembly);
        using var world = new World();
        using var stage = new Stage();
        world.Picture = stage;
        var page = SceneObject.Create("Languages");
        page.Add<Canvas>();
        // Counts the rows downward, 96 apart: the first lies at 820, the third at 820 - 96 * 2 =
        // 628. Each is 90 high, which leaves 6 between them.
        var line = 0;
        foreach (var (language, sentence) in Sentences.All)
        {
            var text = SceneObject.Create(language.ToString(), page).Add<Text>();
            (text.Font, text.Size, text.Align, text.Value) = (Sentences.FontOf(language), 32, TextAlign.Left, sentence);
            (text.Rectangle.Size, text.Rectangle.AnchoredPosition) = (new(1000, 90), new(0, 820 - 96 * line++));
        }
        Loop.Step(0);
        using var photograph = stage.Photograph();
        photograph.SavePng(picture);
        return 0;
    }
}
