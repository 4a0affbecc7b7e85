namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player follows a link to a social platform, for which there are tasks.</summary>
public sealed class OpenSocialCommand : ModelCommand
{
    [JsonProperty]
    string _openedSocial = null!;

    [JsonProperty]
    ModelRef<EventRuleBrokerModel>? _eventRuleBrokerModel;

    public OpenSocialCommand()
    {
    }

    public OpenSocialCommand(EventRuleBrokerModel eventRuleBrokerModel, string openedSocial)
    {
        _eventRuleBrokerModel = eventRuleBrokerModel.ToRef();
        _openedSocial = openedSocial;
    }

    public override void Execute(ModelCommandContext context) =>
        _eventRuleBrokerModel!.Ref!.EnterGameEventEntries([new GameEventEntry(GameEvent.OpenSocial, 1, _openedSocial)]);
}
