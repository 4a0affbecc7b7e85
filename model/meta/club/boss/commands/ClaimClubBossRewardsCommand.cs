namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>The player takes the pay for the last boss.</summary>
public sealed class ClaimClubBossRewardsCommand(PlayerModel playerModel) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();

    public ClaimClubBossRewardsCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        context.PublishCommand(player.ClubId, new ClaimClubBossRewardsSharedCommand(_playerModel!, context.PublicId));
    }
}

/// <summary>Takes the pay out of the club, so that it is paid once.</summary>
public sealed class ClaimClubBossRewardsSharedCommand : SharedCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel;
    [JsonProperty] Guid _publicId;

    public ClaimClubBossRewardsSharedCommand() { }

    public ClaimClubBossRewardsSharedCommand(ModelRef<PlayerModel> playerModelRef, Guid publicId)
    {
        ArgumentNullException.ThrowIfNull(playerModelRef);
        _playerModel = playerModelRef;
        _publicId = publicId;
    }

    public override void Execute(SharedCommandContext context)
    {
        var club = (ClubSharedModel)context.SharedModel;
        if (_publicId != context.SenderId || !club.HasMember(_publicId)) return;
        var member = club.GetMember(_publicId);
        if (member.BossReward is not { } reward) return;
        if (reward.BossId == club.Boss?.Status?.Id && club.GetClubBossParticipant(_publicId) is { } participant)
        {
            if (participant.RewardClaimed) return;
            participant.RewardClaimed = true;
        }
        member.BossReward = null;
        context.SendTrustedCommand(
            new ClaimClubBossRewardsTrustedCommand(
                _playerModel!, reward.DamageRanking, reward.BossTier, reward.Defeated, reward.DamagePerBossHealth),
            sendEverybodyOnline: false);
    }
}

/// <summary>Pays the player.</summary>
public sealed class ClaimClubBossRewardsTrustedCommand : TrustedCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel;
    [JsonProperty] int _playerRank;
    [JsonProperty] int _bossTier;
    [JsonProperty] bool _bossDefeated;
    [JsonProperty] FixedPoint _playerDamagePerBossHealth;

    public ClaimClubBossRewardsTrustedCommand() { }

    public ClaimClubBossRewardsTrustedCommand(
        ModelRef<PlayerModel> playerModelRef, int playerRank, int bossTier, bool bossDefeated, FixedPoint playerDamagePerBossHealth)
    {
        ArgumentNullException.ThrowIfNull(playerModelRef);
        bossTier.ThrowIfNegative(nameof(bossTier));
        playerRank.ThrowIfNegative(nameof(playerRank));
        playerDamagePerBossHealth.ThrowIfNegative(nameof(playerDamagePerBossHealth));
        _playerModel = playerModelRef;
        _playerRank = playerRank;
        _bossTier = bossTier;
        _bossDefeated = bossDefeated;
        _playerDamagePerBossHealth = playerDamagePerBossHealth;
    }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        var pay = context.GetGameData().GetClubBossPay(
            ClubBossRewardTierOffsetAdjuster.GetAdjustedGrade(_playerRank, _playerDamagePerBossHealth), _bossTier, _bossDefeated);
        var reward = InventoryParser.CreateInventoryFromString(pay, context.ContentManager, context.ModelService, null);
        if (!player.MainInventory.CommitTransaction(reward.CreateTransaction()))
            throw new InvalidOperationException($"The pay for a club's boss does not fit into the inventory: {pay}");
        player.EventRuleBrokerModel.EnterGameEventEntries(
        [
            new(GameEvent.ClubBossEnded, 1,
                TagParser.FormatClubBossDefeatedStatus(_bossDefeated), TagParser.FormatClubBossPlayerRankTag(_playerRank)),
        ]);
    }
}
