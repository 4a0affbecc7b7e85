/*
 * Answers the support orders typed at the terminal with text to print. Look and Help take the line
 * apart with TakeWord and find the player with FindPlayer, whose KeyNotFoundException carries
 * words for the person typing. Help wraps a repair in an Action, which builds the command from the
 * typed JSON and collects what is reported of it. The desk itself keeps nothing between orders.
 */
namespace Corvel.Service;

using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

/// <summary>
/// Helps players from the service's terminal: finds them, looks into their games, and repairs what is wrong there. A repair goes
/// through the player's post, so that device and service both make it.
/// </summary>
sealed partial class SupportDesk(GameService service)
{
    const string Ending = "SupportCommand";

    /// <summary>
    /// Finds every concrete subclass of SupportCommand in the assembly of PlayerModel by
    /// reflection, so a new one there needs no entry here. The order is that of the list Help
    /// prints.
    /// </summary>
    static readonly List<Type> Commands =
        [.. typeof(PlayerModel).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(SupportCommand)) && !type.IsAbstract).OrderBy(type => type.Name, StringComparer.Ordinal)];

    /// <summary>Players of whom any search word contains this one; without a word all.</summary>
    public string Find(string word) => Print(service.Players
        .Select(player => (Player: player, Words: ReadSearchWords(player)))
        .Where(entry => entry.Words.Values.Any(value => value.Contains(word, StringComparison.OrdinalIgnoreCase)))
        .Select(entry => (string[])[service.NameOf(entry.Player), entry.Words["PlayerToken"], $"{entry.Words["StoryChapter"]}-{entry.Words["StoryMission"]}", entry.Player.IsHere ? "is here" : "is away"]));

    /// <param name="order">A player, and a table of theirs; without one it lists the tables.</param>
    public string Look(string order)
    {
        var (name, table) = TakeWord(order);
        var player = FindPlayer(name);
        if (table == "") return string.Join('\n', player.Game.SupportViews);
        // A beginning in any case is enough: "char" finds Characters.
        var view = Complete(player.Game.SupportViews, table, "table");
        // The view comes as JSON, an array of rows that are arrays of cells; null means there is
        // nothing to read yet.
        return player.Game.BuildSupportView(view) is { } rows
            ? Print(JArray.Parse(Encoding.UTF8.GetString(rows)).Select(row => row.Select(cell => cell.ToString()).ToArray()))
            : $"{view} cannot be read before {name} has been here.";
    }

    /// <param name="order">A player, a command, and its values as JSON.</param>
    public string Help(string order)
    {
        var (name, rest) = TakeWord(order);
        if (name == "")
            return Print(Commands.Select(command => (string[])[ShortNameOf(command), string.Join(", ", ValuesOf(command).Keys)]));
        var (command, values) = TakeWord(rest);
        var player = FindPlayer(name);
        // A name that nobody knows goes the whole way, too: the game says what is wrong with it.
        var type = Commands.Find(type => ShortNameOf(type) == command) ?? Commands.SingleOrDefault(type => type.Name.StartsWith(command, StringComparison.OrdinalIgnoreCase));
        var action = new Action(player, type?.FullName ?? command, values);
        player.Game.ExecuteSupportCommand(action);
        // Read after the game has returned, so it tells the steps made known by then.
        return action.Report;
    }

    ServicePlayer FindPlayer(string name)
    {
        // Names match in any case, numbers exactly. If several players share a name, the last
        // branch below lists their numbers, and one of those must be typed instead.
        var found = service.Players.Where(player => name.Equals(service.NameOf(player), StringComparison.OrdinalIgnoreCase) || name == ReadSearchWords(player)["PlayerToken"]).ToList();
        return found switch
        {
            [var player] => player,
            [] => throw new KeyNotFoundException($"Nobody is called {name}."),
            _ => throw new KeyNotFoundException($"{found.Count} players are called {name}. Take a number: {string.Join(", ", found.Select(player => ReadSearchWords(player)["PlayerToken"]))}."),
        };
    }

    /// <summary>
    /// A game must give its index, a JSON object in UTF-8; Find and FindPlayer rely on words such
    /// as PlayerToken being in it.
    /// </summary>
    static Dictionary<string, string> ReadSearchWords(ServicePlayer player) =>
        JsonConvert.DeserializeObject<Dictionary<string, string>>(Encoding.UTF8.GetString(player.Game.BuildSupportSearchIndex(null)!))!;

    /// <summary>
    /// Lets people type InboxMessage for InboxMessageSupportCommand.
    /// </summary>
    static string ShortNameOf(Type command) => command.Name.Replace(Ending, "", StringComparison.Ordinal);

    /// <summary>
    /// Takes the first that fits, in the order given, so an earlier name wins when several begin
    /// alike.
    /// </summary>
    static string Complete(IEnumerable<string> names, string beginning, string kind) =>
        names.FirstOrDefault(name => name.StartsWith(beginning, StringComparison.OrdinalIgnoreCase)) ?? throw new KeyNotFoundException($"There is no {kind} {beginning}.");

    /// <summary>What a command can be told, by the names that people write. It finds the player's models itself.</summary>
    static Dictionary<string, string> ValuesOf(Type command) =>
        ((Newtonsoft.Json.Serialization.JsonObjectContract)new Newtonsoft.Json.Serialization.DefaultContractResolver().ResolveContract(command)).Properties
        .Where(property => property.PropertyName != nameof(SupportCommand.Id) && !typeof(ModelRef).IsAssignableFrom(property.PropertyType))
        .ToDictionary(property => property.PropertyName!.TrimStart('_'), property => property.PropertyName!, StringComparer.OrdinalIgnoreCase);

    /// <summary>A word with blanks stands in quotes.</summary>
    static (string Word, string Others) TakeWord(string text) =>
        FirstWord().Match(text) is { Groups: [_, var quoted, var plain, var rest] } ? (quoted.Length > 0 ? quoted.Value : plain.Value, rest.Value) : ("", "");

    static string Print(IEnumerable<string[]> rows)
    {
        var table = rows.ToList();
        if (table.Count == 0) return "Nothing.";
        // Each column is as wide as its longest cell, and a row too short to reach it counts as 0
        // there. With "Agnes" above "Otto" both are padded to 5.
        var widths = Enumerable.Range(0, table.Max(row => row.Length)).Select(column => table.Max(row => row.ElementAtOrDefault(column)?.Length ?? 0)).ToArray();
        return string.Join('\n', table.Select(row => string.Join("  ", row.Select((cell, column) => cell.PadRight(widths[column]))).TrimEnd()));
    }

    /// <summary>
    /// For "Agnes Kiln" InboxMessage {} the first group holds Agnes Kiln, the second stays empty
    /// and the third holds InboxMessage {}. Singleline lets the rest run over line breaks.
    /// </summary>
    [GeneratedRegex("""^\s*(?:"([^"]*)"|(\S*))\s*(.*)$""", RegexOptions.Singleline)]
    private static partial Regex FirstWord();

    /// <summary>One repair on its way, and what became of it.</summary>
    sealed class Action(ServicePlayer player, string name, string values) : ISupportContext, ISupportService
    {
        readonly List<string> steps = [];

        public string Report => string.Join(", ", steps);
        public ILoggingService LoggingService => player.LoggingService;
        /// <summary>
        /// Points back to this object, so that the outcome of the command lands in steps.
        /// </summary>
        public ISupportService SupportService => this;
        public IInboxService InboxService => player.Services;
        public SupportExecuteState State => player.IsHere ? SupportExecuteState.SessionOnline : SupportExecuteState.SessionLoad;
        public SupportCommandType CommandType => SupportCommandType.GameDefined;
        public Guid ActionId { get; } = Guid.NewGuid();
        public string Name => name;

        public ISupportCommand GetCommand(Type commandType)
        {
            // Turns typed names into those the serializer knows. Case and leading underscores do
            // not count, so title, Title and _title name the same value; an unknown name throws
            // and lists the known ones.
            var known = ValuesOf(commandType);
            var read = new JObject();
            // JObject.Parse fails on an empty text, so without values the object stays empty and
            // nothing is set on the command.
            foreach (var (value, content) in values.Length == 0 ? [] : JObject.Parse(values))
                read[known.GetValueOrDefault(value.TrimStart('_')) ?? throw new FormatException($"{ShortNameOf(commandType)} has no {value}. It takes {string.Join(", ", known.Keys)}.")] = content;
            // The invariant culture makes a number given as text, such as "1.5", read alike under
            // every system language.
            return (ISupportCommand)read.ToObject(commandType, Newtonsoft.Json.JsonSerializer.Create(new() { Culture = CultureInfo.InvariantCulture }))!;
        }

        void ISupportService.Received(Guid actionId) => steps.Add("received");

        void ISupportService.Consumed(Guid actionId) => steps.Add("consumed");

        void ISupportService.Failed(Guid actionId, Exception failure) => steps.Add($"failed: {failure.Message}");
    }
}
