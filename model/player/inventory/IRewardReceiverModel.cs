namespace Corvel.Model;

/// <summary>The inventory in which rewards wait until the player claims them.</summary>
public interface IRewardReceiverModel : IInventory, IModel;
