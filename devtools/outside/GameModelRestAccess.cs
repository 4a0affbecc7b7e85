/*
 * Registers the paths under which the running game lists its models, screen commands, menu entries
 * and screen states, and runs a command or an entry when its link is asked for. The base class
 * matches each request and calls the answer on the game's thread, so the answers read models and
 * screens without locks. Lists hand out links with short hashes, and nothing is remembered between
 * requests: a link is resolved by building the list again and comparing hashes. Changing what goes
 * into a hash therefore breaks links already handed out.
 */
namespace Corvel.DevTools;

using System.Globalization;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;
using Orlend.Sdk.DebugMenu;

/// <summary>What other programs can see of the game, and do in it: its models, the buttons of its screens, and the menu.</summary>
public sealed class GameModelRestAccess : HttpServerBase
{
    static readonly Orlend.Sdk.Serializers.JsonSerializer Serializer = new();

    /// <summary>
    /// The answers read BaseUrl when a request comes, not here, since it stays empty until Open has
    /// found a port.
    /// </summary>
    protected override void OnWake()
    {
        Answer("^/?$", _ => new
        {
            Models = BaseUrl + "models",
            AvailableClientCommands = BaseUrl + "clientcommands",
            AllClientCommands = BaseUrl + "clientcommands/all",
            DebugCommands = BaseUrl + "debugcommands",
            States = BaseUrl + "states",
        });
        // The sequence is lazy: it runs while FindAnswer serialises it, still on the game's thread
        // and inside its try.
        Answer("^/models$", _ => Models.Select(model => new
        {
            Id = model.Key,
            Type = model.Value.GetType().FullName,
            Primary = model.Value is IPrimaryModel,
            Url = $"{BaseUrl}models/{model.Key}",
        }));
        // An unknown id gives null and so a 404; digits too large for a long throw and end as a
        // 500.
        Answer(@"^/models/(?<id>\d+)$", match => GetModel(long.Parse(match.Groups["id"].Value, CultureInfo.InvariantCulture)));
        Answer("^/clientcommands(?<showall>(/all)?)$", match => GetClientCommands(match.Groups["showall"].Length > 0));
        // Eight hex digits are what Hash yields. An id that no longer fits is answered with
        // Invoked false, not with a 404.
        Answer(@"^/clientcommands/(?<id>[a-f0-9]{8})/(?<index>\d+)$", match =>
            new { Invoked = Send(match.Groups["id"].Value, int.Parse(match.Groups["index"].Value, CultureInfo.InvariantCulture)) });
        Answer("^/debugcommands$", _ => GetMenu().Select(item => new
        {
            item.Title,
            Type = item.Entry!.Method.DeclaringType!.FullName,
            Method = item.Entry.Method.Name,
            Link = $"{BaseUrl}debugcommands/{GetId(item)}",
        }));
        Answer("^/debugcommands/(?<id>[a-f0-9]{8})$", match => Invoke(match.Groups["id"].Value));
        Answer("^/states$", _ => RunningGame.Screens.GetStateStack().Select(state => state.Id));
    }

    /// <summary>
    /// Before there is a GameManager this throws, which FindAnswer turns into a 503, so the caller
    /// can tell "too early" from "unknown".
    /// </summary>
    static IEnumerable<KeyValuePair<long, IModel>> Models =>
        (RunningGame.Pipeline.GameManager ?? throw new NotThereYetException("The player is not there yet.")).ModelManager.GetAllModels();

    /// <summary>In the form in which it is saved.</summary>
    static string? GetModel(long id)
    {
        // Without a match FirstOrDefault gives an empty pair, whose Value is null.
        if (Models.FirstOrDefault(model => model.Key == id).Value is not { } found) return null;
        return Encoding.UTF8.GetString(Serializer.Serialize(found));
    }

    // --- What a finger could do ---

    /// <summary>Most commands have nothing but their type, so the place in the tree tells them apart; equals are counted.</summary>
    static IEnumerable<(string Id, CommandContext Context)> GetContexts()
    {
        var equals = new Dictionary<string, int>();
        foreach (var context in MonkeyTester.FindAvailableContexts())
        {
            // A plain context without a command has nothing to send; a derived type is kept, as it
            // may still offer variations.
            if (context.CommandInstance is not { } command && context.GetType() == typeof(CommandContext)) continue;
            var text = $"{context.GetFullPathInHierarchy()}|{context.CommandInstance?.GetType().FullName}|{(context.CommandInstance is { } own ? CommandText.Write(own) : "")}";
            // The first of two equal texts is hashed with "|1", the second with "|2", so the order
            // of the walk decides which is which.
            equals[text] = equals.GetValueOrDefault(text) + 1;
            yield return (Hash($"{text}|{equals[text]}"), context);
        }
    }

    List<object> GetClientCommands(bool showAll)
    {
        var found = new List<object>();
        foreach (var (id, context) in GetContexts().ToList())
        {
            var isAvailable = UserActionInfo.IsWithinReach(context);
            if (!isAvailable && !showAll) continue;
            // Nulls are left out only after numbering, so the index stays the place in the full
            // list that Send looks up: of null and A, A gets 1.
            foreach (var (index, command) in context.GetAvailableCommandVariations().ToList().Index())
                if (command is not null)
                    found.Add(new
                    {
                        Type = command.GetType().FullName,
                        Command = JToken.Parse(CommandText.Write(command)),
                        Valid = context.GetCommandValidity(command),
                        Available = isAvailable,
                        Link = $"{BaseUrl}clientcommands/{id}/{index}",
                    });
        }
        return found;
    }

    /// <summary>
    /// An unknown id returns false, while an index past the end or an empty place throws and
    /// becomes a 500.
    /// </summary>
    static bool Send(string id, int index) => GetContexts().FirstOrDefault(context => context.Id == id).Context is { } found
        && found.SendCommand(found.GetAvailableCommandVariations().ToList()[index] ?? throw new InvalidOperationException("The button has no command now."));

    // --- The menu ---

    /// <summary>Who asks from outside has no fields to fill in.</summary>
    static IEnumerable<DebugMenuItem> GetMenu()
    {
        // Refreshed for each request, so that entries and their errors are those of now.
        DebugMenuManager.Instance.RefreshItems();
        return DebugMenuManager.Instance.Root.All.Where(item => item.Entry is { Error.Length: 0 } entry && entry.Method.GetParameters().Length == 0);
    }

    static object Invoke(string id)
    {
        if (GetMenu().FirstOrDefault(item => GetId(item) == id)?.Entry is not { } entry)
            return new { Invoked = false, Result = (object?)null };
        // DoNotWrapExceptions lets the entry's own exception reach FindAnswer, so the 500 names
        // its type and not a TargetInvocationException. Passing no arguments works because GetMenu
        // keeps only methods without parameters.
        var result = entry.Method.Invoke(entry.Instance, BindingFlags.DoNotWrapExceptions, null, null, null);
        (result as Task)?.Forget();
        // A task is not waited for: the answer leaves with a null Result while it may still be
        // running.
        return new { Invoked = true, Result = result is Task ? null : result };
    }

    static string GetId(DebugMenuItem item) => Hash($"{item.Entry!.Path}|{item.Entry.Method.DeclaringType!.FullName}|{item.Entry.Method}");

    /// <summary>
    /// Four bytes make eight lowercase hex digits; the patterns in OnWake accept just that form, so
    /// both must change together.
    /// </summary>
    static string Hash(string text) => Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(text)).AsSpan(0, 4));
}
