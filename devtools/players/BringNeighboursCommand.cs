/*
 * Fills the player's club with made-up members by publishing, under each one's id, the commands
 * and messages that a real member would send. Execute saves a profile and joins the club for each,
 * then sets when each was last active, then lets some of them chat. It works by changing
 * context.PublicId before each publication, and must put the player's own id back at the end. IdOf
 * gives fixed ids, which FightClubBossCommand uses to act as the same neighbours.
 */
namespace Corvel.DevTools;

using Newtonsoft.Json;

/// <summary>Brings invented neighbours into the player's club, and lets them talk. They live on this device only.</summary>
public sealed class BringNeighboursCommand : DeveloperCommand
{
    /// <summary>
    /// In milliseconds, the unit in which context.Time is reckoned here.
    /// </summary>
    const long OneMinute = 60000;

    /// <summary>
    /// Used in turn: with more than twenty neighbours, number 20 is called Quince again but has an
    /// id of its own.
    /// </summary>
    static readonly string[] Names =
    [
        "Quince", "Hobnail", "Aunt Dot", "Old Bootlace", "Thistle & Sons", "Marjoram Featherstonehaugh", "Pegs", "The Other Pegs", "Uncle Fathom", "Crumb",
        "Nobody Special", "Lantern Jack", "Miss Ottoline Ramsbottom-Pike", "Sprat", "Wick", "Mother Haddock", "Rushlight", "Tuppence", "Kipper <3", "Sixpence",
    ];

    /// <summary>
    /// Who is the neighbour's number; Minute counts from 45 minutes before now, so 0 is 45 minutes
    /// ago and 40 is five.
    /// </summary>
    static readonly (int Who, int Minute, string Text)[] Words =
    [
        (0, 0, "The Town Hall has passed a motion against umbrellas."),
        (1, 1, "Then we bring Weather Agnes. She will simply announce rain."),
        (1, 1, "Seven o'clock, by the post office."),
        (2, 40, "Ember. It is mostly paper, and it hates a draught."),
        (5, 40, "I should like to point out, before anybody goes anywhere, that the last three meetings ended with somebody's hat on the roof, and that it was mine each time."),
    ];

    [JsonProperty]
    int _count;

    [JsonProperty]
    Guid _chatBrokerId;

    public BringNeighboursCommand()
    {
    }

    public BringNeighboursCommand(PlayerModel player, Guid chatBrokerId, int count) : base(player) => (_chatBrokerId, _count) = (chatBrokerId, count);

    public override void Execute(ModelCommandContext context)
    {
        var (me, avatars) = (context.PublicId, context.ContentManager.GetGameData().PlayerAvatarDefinitions);
        for (var who = 0; who < _count; who++)
        {
            var id = IdOf(who);
            // The remainders keep any number in range: the level text runs from "2-1" to "5-1" and
            // starts over at the fifth neighbour.
            context.BroxContext.DiscoveryService.SaveDiscoverable(id, new PlayerDiscoverable(
                id, "", Names[who % Names.Length], "", CorvelLanguageCode.en_US, avatars[(who * 7 + 4) % avatars.Count].AvatarName, $"{2 + who % 4}-1", "", []));
            // As if they had sent it themselves.
            context.PublicId = id;
            context.PublishCommand(Player.ClubId, new JoinGroupSharedCommand(new(id, Guid.Empty), ClubSharedModel.MaxMembers, null, context.Time));
        }
        // Whoever comes last sees who is there.
        for (var who = _count - 1; who >= 0; who--)
        {
            context.PublicId = IdOf(who);
            // The gaps grow with the square: neighbour 0 was active now, 1 seven minutes ago, 2
            // twenty-eight, 3 sixty-three. Counting down publishes the oldest first.
            context.PublishCommand(Player.ClubId, new UpdateClubMemberActivitySharedCommand(IdOf(who), context.Time - who * who * 7 * OneMinute));
        }
        // Only those who were brought may speak: with a count of 2, the lines of 2 and 5 drop out.
        foreach (var (who, minute, text) in Words.Where(line => line.Who < _count))
        {
            context.PublicId = IdOf(who);
            context.PublishMessage(_chatBrokerId, new ClubChatSharedMessage(context.Time + (minute - 45) * OneMinute, text, CorvelLanguageCode.en_US));
        }
        context.PublicId = me;
    }

    /// <summary>
    /// One is added so that neighbour 0 does not get Guid.Empty.
    /// </summary>
    internal static Guid IdOf(int who) => new(who + 1, 0, 0, new byte[8]);
}
