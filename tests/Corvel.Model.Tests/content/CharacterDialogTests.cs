namespace Corvel.Model.Tests.Content;

public sealed class CharacterDialogTests
{
    [Fact]
    public void TheLinesOfADialogFollowTheirNumbers()
    {
        var dialogs = Dialogs("Intro.2", "Intro.10", "Map.1.7", "Intro.1");

        Assert.Equal(["Intro", "Map.1"], dialogs.DefinitionSequences.Keys);
        Assert.Equal(["Intro.1", "Intro.2", "Intro.10"], dialogs.DefinitionSequences["Intro"].Select(line => line.Id));
    }

    [Theory]
    [InlineData("Intro")]
    [InlineData("Intro.a")]
    public void ALineNeedsANumber(string id) => Assert.Equal(
        $"Character dialog with id '{id}' doesn't follow the id naming standard.",
        Assert.Throws<ArgumentException>(() => Dialogs(id)).Message);

    static CharacterDialogProvider Dialogs(params string[] ids) => new(ContentReader.Read<CharacterDialogContainer>(
        $"{{'CharacterDialogDefinition': [{string.Join(",", ids.Select(id => $"{{'Id': '{id}', 'DialogLocalisationId': 'x'}}"))}]}}"));
}
