namespace Corvel.Client.Tests.Content;

/// <summary>Does every link lead to states that the game has?</summary>
sealed class MissingScreens : IContentCheck
{
    /// <summary>A popup, which links may name at their end.</summary>
    const string Market = "Shop";

    static readonly string[] Links = ["TargetStateId", "DeepLink"];

    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        from record in content.Records
        from member in record.Read.GetType().GetProperties()
        where Links.Contains(member.Name)
        let address = (string?)member.GetValue(record.Read)
        where !string.IsNullOrEmpty(address)
        from state in address.Split(',').Select(entry => entry.Split(':')[0])
        where !ScreenStates.Names.Contains(state) && state != Market
        select record.Mistake($"there is no state \"{state}\"", "Take one of assets/ui/screens/Graph.xml");
}
