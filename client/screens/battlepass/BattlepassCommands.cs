namespace Corvel.UI.Battlepass;

/// <summary>Takes the reward of a milestone, or tells why that cannot be done.</summary>
public sealed record SelectBattlepassMilestoneRewardClientCommand : IClientCommand
{
    public BattlepassMilestoneRewardViewModel? RewardViewModel;
}

/// <summary>Goes to the season ticket.</summary>
public sealed record OpenBattlepassClientCommand(string BattlepassId) : IClientCommand
{
    /// <summary>Whichever pass comes first.</summary>
    public OpenBattlepassClientCommand() : this("")
    {
    }

    public string BattlepassId = BattlepassId;
}
