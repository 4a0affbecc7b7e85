namespace Corvel.Model.Adventure.Commands;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>Goes on at a node that waited for a day.</summary>
public class CompleteAdventureScheduledUnlockStepCommand : ModelCommand
{
    [JsonProperty] string _targetNodeId = "";
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty] ModelRef<IIocProviderModel>? _iocProvider;

    public CompleteAdventureScheduledUnlockStepCommand() { }

    public CompleteAdventureScheduledUnlockStepCommand(
        string targetNodeId, IAdventureModel adventureModel, IIocProviderModel iocProvider)
    {
        targetNodeId.ThrowIfNullOrEmpty(nameof(targetNodeId));
        _targetNodeId = targetNodeId;
        _adventureModel = adventureModel.ToRef();
        _iocProvider = iocProvider.ToRef();
    }

    protected virtual NodeStepType ExpectedStepType => NodeStepType.ScheduledUnlock;

    public override void Execute(ModelCommandContext context)
    {
        var adventure = _adventureModel.GetRequired();
        var campaign = adventure.GetCurrentCampaignProgressModel();
        var step = campaign.GetNode(_targetNodeId).GetCurrentStep(ExpectedStepType);
        var unlock = context.GetAdventureData().GetScheduledUnlockDefinition(step.Param1);
        if (!unlock.IsUnlockTimeReached(context.Time))
            throw new InvalidOperationException(
                $"Can't complete step. {ExpectedStepType} step's unlock time {Format(unlock.UnlockDate)} has not been reached "
                + $"(current time: {Format(context.Time)}).");
        _iocProvider.CompleteCurrentStep(_targetNodeId, campaign);
        adventure.SaveCurrentCampaignDetails();
    }

    static string Format(long time) => DateTimeOffset.FromUnixTimeMilliseconds(time).ToString(CultureInfo.InvariantCulture);
}

/// <summary>The same where an area appears on that day.</summary>
public sealed class CompleteAdventureAreaScheduledUnlockStepCommand : CompleteAdventureScheduledUnlockStepCommand
{
    public CompleteAdventureAreaScheduledUnlockStepCommand() { }

    public CompleteAdventureAreaScheduledUnlockStepCommand(
        string targetNodeId, IAdventureModel adventureModel, IIocProviderModel iocProvider)
        : base(targetNodeId, adventureModel, iocProvider) { }

    protected override NodeStepType ExpectedStepType => NodeStepType.AreaScheduledUnlock;
}
