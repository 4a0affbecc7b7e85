namespace Corvel.Engine;

using SkiaSharp;

/// <summary>
/// Paints sprites on other threads, two at a time. What was asked for last comes first: whoever waits asks again in each frame.
/// </summary>
sealed class PaintShop
{
    const int Painters = 2;

    sealed class Order(Sprite sprite, int step)
    {
        public Sprite Sprite => sprite;
        public int Step => step;
        public long Asked { get; set; }
        public Task<SKImage>? Painting { get; set; }
    }

    /// <summary>Also the lock for all that painters change.</summary>
    readonly List<Order> orders = [];
    int busy;

    public void Ask(Sprite sprite, int step, long frame)
    {
        lock (orders)
        {
            if (Find(sprite, step) is not { } order) orders.Add(order = new(sprite, step));
            order.Asked = frame;
            StartNext();
        }
    }

    /// <summary>Hands over a picture that is finished, if there is one.</summary>
    public (Sprite Sprite, int Step, SKImage Image)? Take()
    {
        lock (orders)
        {
            if (orders.Find(static order => order.Painting is { IsCompleted: true }) is not { } order) return null;
            orders.Remove(order);
            return (order.Sprite, order.Step, order.Painting!.GetAwaiter().GetResult());
        }
    }

    /// <summary>For whoever cannot wait: paints it here, unless a painter has begun it already.</summary>
    public SKImage PaintNow(Sprite sprite, int step)
    {
        Task<SKImage>? begun;
        lock (orders)
        {
            var order = Find(sprite, step);
            begun = order?.Painting;
            if (order is not null) orders.Remove(order);
        }
        using var work = Work.Begin(WorkKind.Painting, sprite);
        return begun?.GetAwaiter().GetResult() ?? sprite.Paint(step);
    }

    Order? Find(Sprite sprite, int step) => orders.Find(order => order.Sprite == sprite && order.Step == step);

    void StartNext()
    {
        while (busy < Painters && orders.Where(static order => order.Painting is null).MaxBy(static order => order.Asked) is { } next)
        {
            busy++;
            next.Painting = Task.Run(() => Paint(next));
        }
    }

    SKImage Paint(Order order)
    {
        try
        {
            return order.Sprite.Paint(order.Step);
        }
        finally
        {
            lock (orders)
            {
                busy--;
                StartNext();
            }
        }
    }
}
