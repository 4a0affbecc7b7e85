namespace Corvel.Model.Battle.GameMode;

/// <summary>The keys under which the player's teams are kept. Adventure campaigns have keys of their own.</summary>
public static class BattleTeamKeys
{
    public const string StoryModeKey = nameof(GameplayMode.Story);
    public const string PortalModeKey = nameof(GameplayMode.Portal);
    public const string ClubBossModeKey = nameof(GameplayMode.ClubBoss);

    public static string LabKey(string labVariant)
    {
        labVariant.ThrowIfNullOrEmpty(nameof(labVariant));
        return $"{GameplayMode.Lab}-{labVariant}";
    }
}
