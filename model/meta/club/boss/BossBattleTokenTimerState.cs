namespace Corvel.Model.Club;

/// <summary>Whether a <see cref="ClubBossBattleTokenModel"/> still binds its player.</summary>
public enum BossBattleTokenTimerState
{
    Active = 0,
    Expired = 1,
}
