namespace Corvel.Model.Adventure.Commands;

using Newtonsoft.Json;

/// <summary>The player has done what the current step of a node asks for.</summary>
public abstract class CompleteStepCommand : ModelCommand
{
    [JsonProperty] string _targetNodeId = "";
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgressModel;
    [JsonProperty] ModelRef<IIocProviderModel>? _iocProvider;

    protected CompleteStepCommand() { }

    protected CompleteStepCommand(
        string targetNodeId, ICampaignProgressModel campaignProgressModel, IIocProviderModel iocProvider)
    {
        targetNodeId.ThrowIfNull(nameof(targetNodeId));
        _targetNodeId = targetNodeId;
        _campaignProgressModel = campaignProgressModel.ToRef();
        _iocProvider = iocProvider.ToRef();
    }

    protected abstract NodeStepType ExpectedStepType { get; }

    public override void Execute(ModelCommandContext context)
    {
        var campaign = _campaignProgressModel.GetRequired();
        campaign.GetNode(_targetNodeId).GetCurrentStep(ExpectedStepType);
        _iocProvider.CompleteCurrentStep(_targetNodeId, campaign);
    }
}

/// <summary>After <see cref="HealAdventureCharactersCommand"/>.</summary>
public sealed class CompleteAdventureHealStepCommand : CompleteStepCommand
{
    public CompleteAdventureHealStepCommand() { }

    public CompleteAdventureHealStepCommand(
        string targetNodeId, ICampaignProgressModel campaignProgressModel, IIocProviderModel iocProvider)
        : base(targetNodeId, campaignProgressModel, iocProvider) { }

    protected override NodeStepType ExpectedStepType => NodeStepType.Heal;
}

/// <summary>After <see cref="ReviveRandomAdventureCharacterCommand"/>.</summary>
public sealed class CompleteAdventureReviveStepCommand : CompleteStepCommand
{
    public CompleteAdventureReviveStepCommand() { }

    public CompleteAdventureReviveStepCommand(
        string targetNodeId, ICampaignProgressModel campaignProgressModel, IIocProviderModel iocProvider)
        : base(targetNodeId, campaignProgressModel, iocProvider) { }

    protected override NodeStepType ExpectedStepType => NodeStepType.Revive;
}

/// <summary>After <see cref="AcquireRelicCommand"/>.</summary>
public sealed class CompleteAcquireRelicStepCommand : CompleteStepCommand
{
    public CompleteAcquireRelicStepCommand() { }

    public CompleteAcquireRelicStepCommand(
        string targetNodeId, ICampaignProgressModel campaignProgressModel, IIocProviderModel iocProvider)
        : base(targetNodeId, campaignProgressModel, iocProvider) { }

    protected override NodeStepType ExpectedStepType => NodeStepType.AcquireRelic;
}
