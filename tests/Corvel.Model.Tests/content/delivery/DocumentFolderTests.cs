/*
 * Checks that a folder of JSON files is read as one document, with lists of the same name joined
 * in file order, and that a mistake is reported with the file it stands in.
 */
namespace Corvel.Model.Tests.Content;

using System.Text;

public sealed class DocumentFolderTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("document-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// Values keep their spelling, so 1.10 does not become 1.1, and a bracket inside a text does
    /// not end a list. Comments are dropped, and a folder without files gives {}.
    /// </summary>
    [Theory]
    [InlineData("""{"Lamps":[{"Height":1.10,"Name":"a ]"},2],"Doors":["x"]}""", """{"Lamps": [{"Height":1.10,"Name":"a ]"}], "Doors": []}""", """{"Lamps": [2], "Doors": ["x"]}""")]
    [InlineData("""{"Lamps":[1,2]}""", """{"Lamps": [1] /* the old one */}""", """{"Lamps": [2]}""")]
    [InlineData("""1{"Name":"x"}""", "[1]", """[{"Name":"x"}]""")]
    [InlineData("{}")]
    public void TheListsOfAllFilesBecomeOneDocument(string expected, params string[] files)
    {
        Write(files);
        Assert.Equal(expected, Encoding.UTF8.GetString(DocumentFolder.Read(_folder)));
    }

    [Fact]
    public void AMistakeIsToldWithItsFile()
    {
        Write("""{"Lamps": []}""", """{"Lamps": [1,, ]""");
        // The doubled comma is in the second text, which Write stores as 1.json.
        Assert.Contains("1.json", Assert.Throws<InvalidDataException>(() => DocumentFolder.Read(_folder)).Message);
    }

    void Write(params string[] files)
    {
        // Files are named by position from 0, so the order of the arguments is the order of
        // joining.
        foreach (var (place, text) in files.Index()) File.WriteAllText(Path.Combine(_folder, $"{place}.json"), text);
    }
}
