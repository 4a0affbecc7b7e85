namespace Corvel.Model.Adventure.Relics;

/// <summary>Which of three relics the player takes.</summary>
public enum ChosenRelicIndex
{
    One = 0,
    Two = 1,
    Three = 2,
}

public static class ChosenRelicIndexExtensions
{
    public static int ToZeroBased(this ChosenRelicIndex index) => Enum.IsDefined(index)
        ? (int)index
        : throw new ArgumentOutOfRangeException(nameof(index), index, "There are three relics to choose from.");
}
