/*
 * Checks a purchase on its way from start over receipt and validation to delivery. The first tests
 * run shared commands directly on a wallet with fake services. The last two run the consuming
 * command in a player session, whose fake wallet service hands out the pending purchase and
 * records what is sent back.
 */
namespace Corvel.Model.Tests.Meta;

using Newtonsoft.Json;
using Orlend.Sdk.Purchasing;
using Verdict = Brox.Sdk.ValidationResult;

public sealed class WalletTests
{
    readonly WalletModel wallet = new();
    readonly FakeGameServices services = new();

    /// <summary>
    /// The id is pinned to a fixed value, so a change in how GetGuid derives it from the text fails
    /// here.
    /// </summary>
    [Fact]
    public void AStoreProductHasTheSameIdEverywhere() =>
        Assert.Equal(new("cb5ea73f-469e-7240-80c9-2f85e8845d76"), new StoreProductDefinition { Id = "diamonds_small" }.GetGuid());

    [Fact]
    public void AReceiptFindsThePurchaseThatWaitsForItAndCountsOnce()
    {
        // Receive makes up a new transaction id each time, so the product is what leads a receipt
        // to its purchase.
        var (started, other) = (Start("gold"), Start("silver"));
        Receive("gold", "A");
        // The same store transaction again: it must not ask for a second validation.
        Receive("gold", "A");
        Assert.Equal((PurchaseStatus.Validating, PurchaseStatus.New), (started.Status, other.Status));
        Assert.Single(services.CallsOf("IapService.Validate"));

        // It failed with a receipt of its own: the next one was paid as well.
        Answer(started, Verdict.Failed);
        Receive("gold", "B");
        // Receipt B becomes a third purchase, since the first has used up its own receipt A;
        // silver still waits for one.
        Assert.Equal(["A", null, "B"], wallet.Purchases.Select(purchase => purchase.Receipt?.StoreTransactionId));
        Assert.Equal(2, services.CallsOf("IapService.Validate").Count);
    }

    [Fact]
    public void OnlyTheNewestFailureAndWhatWasPaidForAreKept()
    {
        // Four purchases of one product, told apart by their transaction ids. The second failure
        // pushes out the first, and the cancellation is dropped without pushing out the second.
        var (first, second, canceled, paid) = (Start("gold"), Start("gold"), Start("gold"), Start("gold"));
        Do(new PurchaseFailedSharedCommand { PurchaseId = first.TransactionId, FailureStatus = PurchaseFault.Failed });
        Do(new PurchaseFailedSharedCommand { PurchaseId = second.TransactionId, FailureStatus = PurchaseFault.Failed });
        Do(new PurchaseFailedSharedCommand { PurchaseId = canceled.TransactionId, FailureStatus = PurchaseFault.Canceled });
        Do(new PurchaseConsumedSharedCommand { PurchaseId = paid.TransactionId });
        // Late news about something that the player has already.
        Do(new PurchaseFailedSharedCommand { PurchaseId = paid.TransactionId, FailureStatus = PurchaseFault.Canceled });
        Do(new PurchaseFaultedSharedCommand { PurchaseId = paid.TransactionId, Exception = "again" });
        Answer(paid, Verdict.Failed);
        Assert.Equal([second, paid], wallet.Purchases);
        // Three late messages, a cancellation, a fault and a failed validation, leave a consumed
        // purchase as it is.
        Assert.Equal(PurchaseStatus.Consumed, paid.Status);
    }

    [Fact]
    public void WhatWasPaidIsAddedUpInWholeDollars()
    {
        var session = new PlayerSession(content: CreateContent());
        // The total grows by 4, 6 and 5. Halves go to the even number, as Math.Round does by
        // default; rounding them up would begin with 5, and cutting off the cents would end at 14.
        long[] totals = [.. new[] { 4.5, 5.5, 4.99 }.Select(price => Consume(session, price, "gold_small"))];
        Assert.Equal([4, 10, 15], totals);
        // 100 gold at the start and 10 for each of three purchases.
        Assert.Equal(130, session.Inventory.GetAmountWithDefinitionId("Gold"));
        Assert.Equal(3, session.Services.CallsOf("WalletService.Send").Count);
    }

    /// <summary>The command itself does not fail: the wallet hears of it.</summary>
    [Fact]
    public void GoodsThatCannotBeGivenAreNeitherCountedNorCalledDelivered()
    {
        var session = new PlayerSession(content: CreateContent());
        // The shop sells Handful as gold_small, so gold_large does not match and the total stays
        // at 0.
        Assert.Equal(0, Consume(session, 4.99, "gold_large"));
        Assert.Equal((100, null), (session.Inventory.GetAmountWithDefinitionId("Gold"), session.Player.Shop.GetShopProductState("Handful")));
        // The first argument of the one call is the message as UTF-8 bytes; the reason of the
        // refusal must be in it.
        var told = System.Text.Encoding.UTF8.GetString((byte[])session.Services.CallsOf("WalletService.Send").Single()[0]!);
        Assert.Contains("Trying to purchase shop product Handful with invalid store product gold_large", told);
    }

    /// <summary>
    /// Returns the very object that went into the command. Tests read its status later, so the
    /// wallet has to keep this instance.
    /// </summary>
    Purchase Start(string product)
    {
        var purchase = Purchase.Create(Product(product, 1));
        Do(new StartPurchaseSharedCommand { Purchase = purchase });
        return purchase;
    }

    void Receive(string product, string transaction) => Do(new StorePurchaseReceiptSharedCommand
    {
        TransactionId = Guid.NewGuid(), Product = Product(product, 1), Receipt = new(transaction, [1], 1, "EUR"),
    });

    void Answer(Purchase purchase, Verdict result) => Do(new PurchaseValidatedSharedCommand { PurchaseId = purchase.TransactionId, Result = result });

    /// <summary>
    /// Most of the context is null, so a command that needs more than the wallet and the services
    /// fails here.
    /// </summary>
    void Do(SharedCommand command) =>
        command.Execute(new(Guid.Empty, Guid.Empty, wallet, 0, null!, null!, null!, null!) { BroxContext = services });

    /// <returns>What the player has spent in all.</returns>
    static long Consume(PlayerSession session, double price, string storeProduct)
    {
        var purchase = Purchase.Create(Product(storeProduct, price));
        // Receipt and validation are skipped: the purchase starts out as valid and is offered as
        // pending.
        purchase.Status = PurchaseStatus.Valid;
        session.Services.Answers["WalletService.GetPendingPurchases"] = _ => new List<Purchase> { purchase };
        session.Run(new ConsumeShopPurchaseCommand(purchase.TransactionId, purchase.Product.ProductId, session.Player));
        return session.Inventory.AsBlackboard().GetCounter(ItemType.PurchaseHistory, PlayerModel.TotalSpend);
    }

    static PurchaseProduct Product(string id, double price) => new(Guid.NewGuid(), StoreType.TestStore, id, price, "Handful");

    static FakeContent CreateContent()
    {
        var shop = JsonConvert.DeserializeObject<ShopDataContainer>("""
            {
              "ShopSectionDefinition": [{ "Id": "Till" }],
              "ShopProductDefinition": [{ "Id": "Handful", "ShopSectionId": "Till", "Content": "Currency{Gold(10)}", "StoreProductId": "gold_small" }]
            }
            """)!;
        // The container is deserialized by hand here, so it has to be initialized before the
        // content hands it out.
        shop.Initialize();
        return new FakeContent().With("JsonShopData", shop);
    }
}
