namespace Corvel.Model;

using Orlend.Sdk.ModelFramework;

/// <summary>The player's messages in the order of their arrival.</summary>
public sealed class InboxModel : Model
{
    public List<InboxItem>? Items { get; set; }

    public void Initialize() => Items = [];
}
