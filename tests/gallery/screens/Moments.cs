/*
 * Leads one Tour through the ways in turn, lets each play for three seconds and draws its
 * photograph into the next column of a single JPEG. The photographs pass through one PNG next to
 * the target, overwritten each time and deleted at the end.
 */
namespace Corvel.Gallery;

using SkiaSharp;

/// <summary>The wide picture that shows at a glance what the game is: its title, a fight, the map, a hero and the moor.</summary>
static class Moments
{
    const int Height = 640, Width = Height * 9 / 16, Gap = 8;

    static readonly string[] Ways = ["MainState", "CombatState", "StoryState", "CharacterDetailsState/Tab#2", "AdventureState/Cover/Start/Skip/Next"];

    public static int Take(string player, string picture)
    {
        using var tour = new Tour(player);
        var one = Path.ChangeExtension(picture, ".one.png");
        // No gap follows the last column: 5 * 368 - 8 = 1832.
        using var surface = SKSurface.Create(new SKImageInfo(Ways.Length * (Width + Gap) - Gap, Height));
        foreach (var (index, way) in Ways.Index())
        {
            tour.Show(way);
            tour.Play(3);
            // Must be saved before the next line reads the same file.
            using (var photograph = Stage.Current.Photograph()) photograph.SavePng(one);
            using var moment = SKImage.FromEncodedData(one);
            surface.Canvas.DrawImage(moment, SKRect.Create(index * (Width + Gap), 0, Width, Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        File.Delete(one);
        using var whole = surface.Snapshot().Encode(SKEncodedImageFormat.Jpeg, 90);
        using var file = File.Create(picture);
        whole.SaveTo(file);
        return 0;
    }
}
