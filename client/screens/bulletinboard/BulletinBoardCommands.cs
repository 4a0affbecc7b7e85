namespace Corvel.UI.BulletinBoard;

/// <summary>Opens an errand, to find somebody for it.</summary>
public sealed record SelectBulletinBoardQuestClientCommand : IClientCommand
{
    public int Slot;
}

/// <summary>Takes the pay of an errand.</summary>
public sealed record ClaimQuestRewardsClientCommand : IClientCommand
{
    public int QuestSlot;
}

/// <summary>Takes the pay of everybody who is back.</summary>
public sealed record ClaimAllQuestRewardsClientCommand : IClientCommand;

/// <summary>Finds a team for the errand.</summary>
public sealed record ChooseErrandTeamClientCommand : IClientCommand;

/// <summary>A touch on a place of the team: on the hero who stands there, if there is one.</summary>
public sealed record QuestDispatchSlotClientCommand : IClientCommand
{
    public InventoryItem? Item;
}
