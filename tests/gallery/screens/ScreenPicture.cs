namespace Corvel.Gallery;

/// <summary>Draws one screen of the whole game as a prepared player sees it.</summary>
static class ScreenPicture
{
    /// <param name="way">See <see cref="Tour.Show"/>.</param>
    public static int Take(string player, string way, string picture, float seconds)
    {
        using var tour = new Tour(player);
        tour.Show(way);
        tour.Play(seconds);
        using var photograph = Stage.Current.Photograph();
        photograph.SavePng(picture);
        return 0;
    }
}
