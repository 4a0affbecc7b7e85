namespace Corvel.Model;

public interface IShardInventory
{
    IEnumerable<IShardItem> ShardItems { get; }

    long GetShardItemAmount(string shardItemId);
}
