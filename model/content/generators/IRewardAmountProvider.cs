namespace Corvel.Model.Ged;

/// <summary>Says how much of an item comes as a reward.</summary>
public interface IRewardAmountProvider
{
    bool HasReward(string id, IContentManager contentManager);

    /// <summary>0 for an item that is no reward here.</summary>
    long GetRewardAmount(string id, IContentManager contentManager);
}
