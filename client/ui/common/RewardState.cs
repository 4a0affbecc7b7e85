namespace Corvel.UI;

/// <summary>Whether a reward on the screen can be taken.</summary>
public enum RewardState
{
    Locked = 0,
    Claimable = 1,
    Claimed = 2,
}
