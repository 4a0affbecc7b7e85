namespace Corvel.Client.Tests.App.Saves;

using System.Runtime.CompilerServices;
using System.Text;
using Newtonsoft.Json.Linq;

public sealed class OldSaveTests
{
    /// <summary>
    /// OldSave.zip is the copy of a save in which much has happened. Whoever renames a saved member takes its value from every
    /// player, without an error: the name in the file has to stay, or a migration has to bring the value along. With the
    /// migration comes a newer copy.
    /// </summary>
    [Fact]
    public void NothingThatPlayersHaveSavedIsOverlooked()
    {
        var serializer = new JsonSerializer();
        var models = new SaveCopy(Path.Combine(Path.GetDirectoryName(ThisFile())!, "OldSave.zip")).Read().Models;
        Assert.Equal(5, models.Count);
        foreach (var saved in models.Values)
        {
            var old = ModelEnvelope.Load(saved, null).Payload;
            var read = serializer.SerializeWithType(serializer.DeserializeWithType(old)!);
            Assert.Empty(ValuesIn(old).Except(ValuesIn(read)));
        }

        IEnumerable<string> ValuesIn(byte[] model) =>
            JObject.Parse(Encoding.UTF8.GetString(serializer.ExtractPayload(model))).Descendants().OfType<JValue>().Select(value => $"{value.Path}: {value}");
    }

    static string ThisFile([CallerFilePath] string path = "") => path;
}
