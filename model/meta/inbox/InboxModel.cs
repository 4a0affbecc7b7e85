namespace Corvel.Model;

using Orlend.Sdk.ModelFramework;
using Newtonsoft.Json;

/// <summary>The player's messages in the order of their arrival.</summary>
public sealed class InboxModel : Model
{
    /// <summary>Whoever was away for long finds no heap.</summary>
    const int MostAtOnce = 3;

    [JsonProperty("InboxItems")]
    public List<InboxItem>? Items { get; set; }

    /// <summary>Letters of the content that have come, even if they are thrown away since.</summary>
    [JsonProperty]
    public HashSet<string> Delivered { get; private set; } = [];

    public void Initialize() => Items = [];

    public InboxItem? Find(string id) => Items?.Find(item => item.Id == id);

    /// <summary>What was written to the player since the post came last. What cannot wait comes first.</summary>
    public IReadOnlyList<LetterDefinition> GetNewLetters(GameDataContainer gameData, PlayerModel player, long time)
    {
        var written = gameData.LetterDefinitions.Where(letter =>
            !Delivered.Contains(letter.Id) && player.PlayerDetails.PlayerStartTimeStamp + letter.HoursInTown * UnitUtility.HourMs <= time);
        return [.. player.AvailabilityResolver.GetAvailableDefinitions(written, time).OrderBy(letter => !letter.HasTimedAvailability).Take(MostAtOnce)];
    }

    public void Deliver(LetterDefinition letter, long time)
    {
        Delivered.Add(letter.Id);
        Items!.Add(new()
        {
            Id = letter.Id,
            Title = letter.TitleLocalizationId,
            ShortDescription = letter.SenderLocalizationId,
            Message = letter.MessageLocalizationId,
            IsLocalized = true,
            Rewards = letter.Rewards,
            Date = time,
        });
    }
}
