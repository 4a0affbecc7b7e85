namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player follows a link to a social platform, for which there are tasks.</summary>
public sealed class OpenSocialCommand(EventRuleBrokerModel eventRuleBrokerModel, string openedSocial) : ModelCommand
{
    [JsonProperty] string _openedSocial = openedSocial;
    [JsonProperty] ModelRef<EventRuleBrokerModel>? _eventRuleBrokerModel = eventRuleBrokerModel?.ToRef();

    public OpenSocialCommand() : this(null!, null!) { }

    public override void Execute(ModelCommandContext context) =>
        _eventRuleBrokerModel!.Ref!.EnterGameEventEntries([new GameEventEntry(GameEvent.OpenSocial, 1, _openedSocial)]);
}
