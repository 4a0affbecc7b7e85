using static ArtKit.Things.Handiwork;

namespace ArtKit.Things;

/// <summary>What has gathered before the wireless: little, a quarter, half, and three quarters or more.</summary>
static class Piles
{
    const int Width = 400, Height = 176;

    /// <summary>From the first coin to the last.</summary>
    static readonly (double X, double Y)[] Coins =
        [(174, 128), (236, 132), (118, 130), (292, 128), (206, 84), (146, 84), (266, 86), (62, 132), (346, 130), (94, 88), (318, 88), (178, 46), (236, 46)];

    static readonly int[] CoinsOfStage = [2, 5, 8, 13];

    static readonly (double X, double Y)[] Stones = [(266, 140), (138, 142), (206, 100)];

    public static void Write(Album album)
    {
        for (var stage = 1; stage <= CoinsOfStage.Length; stage++)
        {
            var reached = stage;
            album.Add($"items/Pile-0{stage}", Width, Height, s => Pile(s, reached));
        }
    }

    static void Pile(Cutout s, int stage)
    {
        foreach (var (i, (x, y)) in Coins.Take(CoinsOfStage[stage - 1]).Index().OrderBy(coin => coin.Item.Y)) Items.Coin(s, $"coin-{i}", x, y, 34);
        foreach (var (i, (x, y)) in Stones.Take(stage - 1).Index())
            s.Dyed($"stone-{i}", $"M{x - 15},{y - 20} L{x + 15},{y - 20} L{x + 29},{y - 3} L{x},{y + 30} L{x - 29},{y - 3}Z", "#ffd3e0", "#d93a78", Right(x),
                Line($"M{x - 29},{y - 3} L{x + 29},{y - 3}", "#fff3f6", 4), band: 6, rim: 4);
    }
}
