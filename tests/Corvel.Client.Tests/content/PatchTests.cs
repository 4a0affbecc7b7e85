namespace Corvel.Client.Tests.Content;

using System.Reflection;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

public sealed class PatchTests
{
    static readonly MethodInfo s_read = typeof(GameContentDefinitionProvider).GetMethod(nameof(GameContentDefinitionProvider.DeserializeAndMerge))!;

    public static TheoryData<string> Documents => [.. GameContentDefinitionProvider.ContentContainers.Values.Select(document => document.ContentType)];

    /// <summary>
    /// A record that lacks one of its members, and gets it from a patch, is the one that its authors have written: for each member of
    /// each kind of record.
    /// </summary>
    [Theory]
    [MemberData(nameof(Documents))]
    public void APatchIsReadAsTheDocumentThatItChanges(string document)
    {
        var container = GameContentDefinitionProvider.ContentContainers.First(row => row.Value.ContentType == document).Key;
        var lists = JObject.Parse(Encoding.UTF8.GetString(DocumentFolder.Read(ShippedContent.GetFolder(Path.Combine(ShippedContent.Folder, document)))));
        var members = from list in lists.Properties()
                      from JObject record in list.Value
                      from member in record.Properties()
                      // Without an id or the text of a speech there is no record.
                      where member.Name is not ("Id" or "DialogLocalisationId") && member.Value.ToString().Length > 0
                      group (record, member) by (List: list.Name, member.Name);
        Assert.All(members, member =>
        {
            var (record, written) = member.First();
            var patch = new JObject { ["TargetType"] = member.Key.List, ["IdSelector"] = "*", ["Field"] = member.Key.Name, ["AbsoluteNewValue"] = WriteText(written.Value) };
            var rest = (JObject)record.DeepClone();
            rest.Remove(member.Key.Name);
            Assert.Equal(Read(container, member.Key.List, record, ""), Read(container, member.Key.List, rest, patch.ToString()));
        });
    }

    /// <summary>Half an ability would do half of what it says.</summary>
    [Theory]
    [InlineData("""{"TriggerDefinition": {"TriggerId": "EnemyWaveStarted"}, "EffectGroups": [{"TargetCount": 1}""", "Unexpected end")]
    [InlineData("""{"TriggerDefinition": {"TriggerId": "EnemyWaveStarted"}} {"EffectGroups": []}""", "Additional text")]
    public void APatchThatBreaksOffOrGoesOnBehindItsEndIsRefused(string effects, string reason)
    {
        var patch = new JObject { ["TargetType"] = "AbilityDefinition", ["IdSelector"] = "Snore", ["Field"] = "Effects", ["AbsoluteNewValue"] = effects };
        var refused = Assert.Throws<TargetInvocationException>(() => Read(typeof(GameDataContainer), "AbilityDefinition", new() { ["Id"] = "Snore" }, patch.ToString()));
        Assert.StartsWith($"The data patch for Effects of AbilityDefinition Snore cannot be applied: {reason}", refused.InnerException!.Message);
    }

    static string WriteText(JToken value) => value.Type == JTokenType.String ? (string)value! : value.ToString(Formatting.None);

    /// <summary>All that the game makes of a record.</summary>
    static string Read(Type container, string list, JObject record, string patch)
    {
        var content = new ContentManager(GameContentDefinitionProvider.ProvideContentDefinitions(null), null);
        content.ConsumeContent(Encoding.UTF8.GetBytes(patch), "DataPatch[]", "DataPatch");
        var read = s_read.MakeGenericMethod(container).Invoke(null, [Encoding.UTF8.GetBytes(new JObject { [list] = new JArray(record) }.ToString()), content])!;
        return JsonConvert.SerializeObject(ContentTables.In(container).SelectMany(table => ((IEnumerable<object>?)table.GetValue(read)) ?? []).Single());
    }
}
