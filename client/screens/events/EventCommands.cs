namespace Corvel.UI.Events;

/// <summary>Goes to what an event of the fair has to offer.</summary>
public sealed record SelectEventClientCommand : IClientCommand
{
    public EventViewModel? EventViewModel;
}

/// <summary>Goes where the tokens of an event are earned or spent.</summary>
public sealed record OpenTokenEventLinkClientCommand : IClientCommand
{
    public TokenEventLinkViewModel? LinkViewModel;
}

/// <summary>Takes the prize for all tasks of an event.</summary>
public sealed record ClaimEventQuestFinalRewardClientCommand : IClientCommand
{
    public IEventQuestModel? EventQuest;
}

/// <summary>Goes to the games of an event.</summary>
public sealed record OpenEventQuestsViewClientCommand(string EventQuestsId) : IClientCommand
{
    /// <summary>Whichever event comes first.</summary>
    public OpenEventQuestsViewClientCommand() : this("")
    {
    }

    public string EventQuestsId = EventQuestsId;
}
