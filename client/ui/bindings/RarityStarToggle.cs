namespace Corvel.UI;

public enum RarityStarState
{
    None = 0,
    Empty = 1,
    EmptyHalf = 2,

    /// <summary>Half a star on an empty one.</summary>
    FullHalf = 3,

    Full = 4,

    /// <summary>Half a star alone: there is no more to come.</summary>
    FullHalfLast = 5,

    Invisible = 6,
}

/// <summary>One star of a row.</summary>
public sealed class RarityStarToggle : Component
{
    public Image? FullStarImage { get; set; }
    public Image? HalfFullStarImage { get; set; }
    public Image? HalfEmptyStarImage { get; set; }
    public Image? EmptyStarImage { get; set; }

    [NotCopied]
    public RarityStarState State { get; private set; }

    public void SetState(RarityStarState state)
    {
        State = state;
        FullStarImage!.Enabled = state == RarityStarState.Full;
        HalfFullStarImage!.Enabled = state is RarityStarState.FullHalf or RarityStarState.FullHalfLast;
        HalfEmptyStarImage!.Enabled = state == RarityStarState.EmptyHalf;
        EmptyStarImage!.Enabled = state is RarityStarState.Empty or RarityStarState.FullHalf;
    }
}
