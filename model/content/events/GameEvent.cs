/*
 * Gives each countable player action a fixed number, which IEventRuleDefinition names as the
 * trigger of a rule. The values are written out, so adding a member in a gap leaves the others
 * unchanged; None is what an unset field holds.
 */
namespace Corvel.Model.Ged;

/// <summary>What players do that tasks, achievements and quests count.</summary>
public enum GameEvent
{
    None = 0,
    GachaPull = 1,
    ChangeState = 2,
    CombatStarted = 3,
    CombatEnded = 4,
    LevelUp = 5,
    PortalAdvanceStage = 6,
    PortalAdvanceNode = 7,
    GeneratorClaimRewards = 8,
    ClubBossEnded = 9,
    PromoteCharacter = 10,
    ScrapCharacters = 11,
    CompleteBounty = 12,
    UpgradeEquipment = 13,
    DispatchBounty = 14,
    OpenSocial = 15,
    DailyLogin = 16,
    StorePurchase = 17,
    TutorialCompleted = 100,
    AdventureEnemyDefeated = 200,
    AdventureClearFog = 201,
    AdventureTriggerPuzzleTarget = 202,
    AdventureCompleteNode = 203,
    AdventureDiscoverNode = 204,
    GemsMatchedOrActivated = 300,
    GemMatchesCreated = 301,
}
