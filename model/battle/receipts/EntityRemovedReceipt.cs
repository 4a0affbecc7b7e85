namespace Corvel.Model.Battle.Entity;

/// <summary>An enemy left the board.</summary>
public readonly record struct EntityRemovedReceipt(string EntityId)
{
    public override string ToString() => $"EntityDeathResult: {nameof(EntityId)} {EntityId}";
}
