namespace Corvel.DevTools;

using Newtonsoft.Json;

/// <summary>Brings one of the letters that the neighbours have written, with something in it or without.</summary>
public sealed class ReceiveLetterCommand : DeveloperCommand
{
    [JsonProperty]
    string _letter = "";

    [JsonProperty]
    string _rewards = "";

    public ReceiveLetterCommand()
    {
    }

    /// <param name="letter">What stands in the keys of its texts: Chapter4.</param>
    public ReceiveLetterCommand(PlayerModel player, string letter, string rewards = "") : base(player) => (_letter, _rewards) = (letter, rewards);

    public override void Execute(ModelCommandContext context) => Player.Inbox.Items!.Add(new()
    {
        Id = _letter,
        IsLocalized = true,
        Title = $"Inbox.Letter.{_letter}.Title",
        ShortDescription = $"Inbox.Letter.{_letter}.ShortDescription",
        Message = $"Inbox.Letter.{_letter}.Message",
        Rewards = _rewards,
        Date = context.Time,
    });
}
