/*
 * Gathers in one object what the strategies work with, so that each takes only this in its
 * constructor. The services are filled in by injection and are null until then, so nothing may be
 * read from here earlier. The campaign and the adventure model are not stored but read through
 * their owners.
 */
namespace Corvel.UI.Adventure;

/// <summary>What the steps of a land work with.</summary>
public sealed class StepExecutionContext
{
    /// <summary>
    /// Its Time is also the clock of the scheduled unlocks.
    /// </summary>
    [Inject] public ICommandPipeline CommandPipeline { get; private set; } = null!;

    [Inject] public PlayerModel Player { get; private set; } = null!;

    /// <summary>Opens popups.</summary>
    [Inject] public IocContainer IocContainer { get; private set; } = null!;

    [Inject] public IStateMachine StateMachine { get; private set; } = null!;

    [Inject] public ILocalizationProvider Localization { get; private set; } = null!;

    /// <summary>
    /// Dialogs and camera flights, which have no command of their own, complete their steps through
    /// this.
    /// </summary>
    [Inject] public ICampaignController CampaignController { get; private set; } = null!;

    /// <summary>
    /// Read anew at each access, so it follows the controller; keep it in a local to stay with one
    /// campaign across an await.
    /// </summary>
    public ICampaignProgressModel CampaignProgress => CampaignController.Campaign;

    /// <summary>
    /// Needs a player who has an adventure model; without one this gives null.
    /// </summary>
    public IAdventureModel AdventureModel => Player.AdventureModel!;

    [Inject] public IAdventureDefinitionProvider AdventureDefinitionProvider { get; private set; } = null!;

    [Inject] public AdventureGraphVisualizer GraphVisualizer { get; private set; } = null!;

    [Inject] public AdventureBackgroundTileVisualizer BackgroundTileVisualizer { get; private set; } = null!;

    [Inject] public TilemapCameraMovement TilemapCameraMovement { get; private set; } = null!;

    [Inject] public VisualEffectSystem VisualEffectSystem { get; private set; } = null!;

    [Inject] public AdventurePlayerController PlayerController { get; private set; } = null!;

    [Inject] public AdventureQuestNotificationBehaviour Notifications { get; private set; } = null!;

    [Inject] public AdventurePickupQuestEffect PickupQuestEffect { get; private set; } = null!;

    [Inject] public HiddenAreasController HiddenAreasController { get; private set; } = null!;

    [Inject] public IViewStateChanger ViewStateChanger { get; private set; } = null!;

    /// <summary>The player's own heroes, and those who have joined on the moor.</summary>
    public IEnumerable<ICharacterItem> GetCharacters() => Player.MainInventory.Characters.Concat(CampaignController.GetAllyCharacters());
}
