namespace Corvel.Client.Tests.Content;

/// <summary>Is all art installed with the game? Who plays without a game service gets no other.</summary>
sealed class DistantArt : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        from record in content[nameof(AddressableBundleLoadDefinition)]
        select record.Mistake("it asks for art that only a game service has", "Let the service's own content name it, and put into assets/ what everybody needs");
}
