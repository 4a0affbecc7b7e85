/*
 * Serves customer support and tools from a running session: JSON views of the player's state and
 * of shared models, a search index, and support actions. A view is built by finding its definition
 * and letting it write into a builder; a failure in that step becomes a log entry and a null
 * result. A support action is not executed here: it is turned into a trusted command for the
 * inbox, and the support service hears how that handover went.
 */
namespace Orlend.Sdk.ModelFramework;

using System.Text;
using Newtonsoft.Json;

public sealed partial class GameManager
{
    /// <summary>An empty JSON object takes this many bytes; nothing shorter can hold an entry.</summary>
    const int EmptyIndexLength = 2;

    /// <summary>
    /// Invalid bytes throw instead of turning into replacement characters. BuildSupportView catches
    /// that, while from BuildSupportSearchIndex it reaches the caller.
    /// </summary>
    static readonly UTF8Encoding JsonEncoding = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    public IEnumerable<string> SupportViews =>
        _supportViewDefinitionProvider.GetDefinitions(Primary).Select(definition => definition.Name);

    public byte[]? BuildSupportView(string view)
    {
        Log?.Debug(() => $"Building support view {view}");
        try
        {
            // This throw lands in the catch below, so an unknown name ends as a log entry and
            // null, just like a view that fails.
            var definition = _supportViewDefinitionProvider.GetDefinitions(Primary).FirstOrDefault(each => each.Name == view)
                ?? throw new InvalidOperationException($"Attempted to build unknown support view '{view}'");
            using var builder = new SupportViewBuilder();
            definition.BuildView(ContentManager, Primary, builder);
            var data = builder.GetData();
            Log?.Debug(() => $"Support view {view} from builder: {JsonEncoding.GetString(data)}");
            return data;
        }
        catch (Exception failure)
        {
            Log?.Error(() => $"Building support view {view} failed: {failure}");
            return null;
        }
    }

    /// <summary>
    /// Brings the search index up to date: entries that are still right leave the document, changed ones enter it.
    /// </summary>
    public byte[]? BuildSupportSearchIndex(byte[]? previousIndex)
    {
        // Without GetParameters the game has no search index, and the answer is null rather than
        // an empty object.
        if (_searchIndexDefinition.GetParameters is not { } getParameters) return null;
        // A null, empty or "{}" input starts from an empty index, because a null length is never
        // greater than 2. The JSON text "null" passes the length test but deserializes to null, so
        // it ends empty too.
        var index = previousIndex?.Length > EmptyIndexLength
            ? JsonConvert.DeserializeObject<Dictionary<string, string>>(JsonEncoding.GetString(previousIndex)) ?? []
            : [];
        foreach (var (key, value) in getParameters(Primary))
        {
            // The result holds differences, not the whole index: from {"a":"1","b":"2"}, with a
            // still 1 and b now 3, it becomes {"b":"3"}.
            if (index.TryGetValue(key, out var previous) && previous == value)
                index.Remove(key);
            else
                index[key] = value;
        }
        return JsonEncoding.GetBytes(JsonConvert.SerializeObject(index));
    }

    /// <summary>Turns a support action into a message in the player's inbox; the support service learns how it went.</summary>
    public void ExecuteSupportCommand(ISupportContext context)
    {
        // Stands outside the try, so an exception from it goes to the caller and Failed is not
        // called.
        context.SupportService.Received(context.ActionId);
        try
        {
            // BlockPlayer sends nothing here and is still reported as consumed.
            if (context.CommandType == SupportCommandType.GameDefined) SendSupportCommand(context);
            context.SupportService.Consumed(context.ActionId);
        }
        catch (Exception failure)
        {
            context.SupportService.Failed(context.ActionId, failure);
        }
    }

    public IEnumerable<ISharedModelViewInfo> GetCurrentSharedModelInfos() => SharedModelManager.GetLoadedSharedModelInfos();

    public string? BuildSharedModelView(Guid sharedModelId, Stream targetJsonStream)
    {
        Log?.Debug(() => $"Building shared model view for {sharedModelId}");
        // An exception from this lookup reaches the caller; only failures inside the try become
        // null.
        var model = SharedModelManager.GetModel(sharedModelId);
        var typeName = model.GetType().FullName;
        try
        {
            // Types must match exactly, so a definition for a base class does not serve a derived
            // model. A missing definition gives null without an error in the log.
            var definition = _sharedModelViewDefinitions.FirstOrDefault(each => each.SharedModelType == model.GetType());
            if (definition is null) return null;
            using var builder = new SharedModelViewBuilder(targetJsonStream);
            definition.Build(model, builder);
            builder.Complete();
            return typeName;
        }
        catch (Exception failure)
        {
            Log?.Error(() => $"Building support view for shared model type {typeName} id {sharedModelId} failed: {failure}");
            return null;
        }
    }

    /// <summary>
    /// Whatever throws here is caught by ExecuteSupportCommand and reported to the support service
    /// as Failed.
    /// </summary>
    void SendSupportCommand(ISupportContext context)
    {
        var type = SdkTypeResolver.Resolve<TrustedCommand>(context.Name, ignoreAbstracts: true)
            ?? throw new SdkException($"Could not resolve support command type {context.Name}");
        var command = (SupportCommand)context.GetCommand(type);
        // References are set before FindObstacle, so the check sees the command with its models
        // attached.
        command.SetModelRefs(ModelManager);
        if (command.FindObstacle() is { } reason) throw new SdkException(reason);
        // Must precede serialization, or the message would leave without the action's id.
        command.Id = context.ActionId;
        context.InboxService.Send((byte)InboxMessageType.TrustedCommand, _serializer.SerializeWithType(command));
    }
}
