namespace Corvel.UI.Missions;

/// <summary>What the screens before a battle need to know. The mission is ready to be fought.</summary>
public sealed class MissionInitializationData(
    CurrentMissionModel currentMission, IBattleTeamSelectionModel battleTeam, ICharacterInventory characterSource, string? opponentName)
{
    public CurrentMissionModel CurrentMission { get; set; } = currentMission;

    public IBattleTeamSelectionModel BattleTeam { get; set; } = battleTeam;

    /// <summary>Who may be put into the team.</summary>
    public ICharacterInventory CharacterSource { get; set; } = characterSource;

    /// <summary>None in most battles.</summary>
    public string? OpponentName { get; set; } = opponentName;

    /// <summary>Somebody stays at home. Other battles than those of the story always ask.</summary>
    public bool HasTeamChoice => CurrentMission.GameplayMode != GameplayMode.Story
        || CharacterSource.Characters.Any(hero => BattleTeam.Characters.All(member => member.RefId != hero.RefId));
}
