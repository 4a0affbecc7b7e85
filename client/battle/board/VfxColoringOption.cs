namespace Corvel.Battle.Match3;

/// <summary>Whose colour an effect on a gem takes.</summary>
public enum VfxColoringOption
{
    DontChangeColor = 0,
    FollowGemColor = 1,
    FollowSourceEntityColor = 2,
}
