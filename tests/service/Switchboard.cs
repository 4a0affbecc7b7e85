namespace Corvel.Service;

using System.Globalization;

/// <summary>Lets whoever sits at the service's terminal disturb the line and set the clock.</summary>
sealed class Switchboard(GameService service, ServiceHost host, DamagedParcel damage, ServiceClock clock)
{
    const string Orders = """
        cut 15          break every line, and let none be had for 15 seconds
        tunnel 15       let nothing through for 15 seconds
        slow 50         carry 50 KB a second; slow 0 as much as can be
        refuse WHY      take nobody in, and say why; refuse alone ends that
        clock 03:55     set the clock, and let all begin anew
        mend            send the damaged parcel whole from now on
        """;

    /// <summary>Orders may come until the program ends. Where nobody can type there are none.</summary>
    public void Listen()
    {
        Console.WriteLine($"You can type:\n{Orders}");
        new Thread(() =>
        {
            while (Console.ReadLine() is { } order) Obey(order.Trim());
        }) { IsBackground = true }.Start();
    }

    void Obey(string order)
    {
        var (what, value) = order.Split(' ', 2) is [var word, var rest] ? (word, rest) : (order, "");
        try
        {
            switch (what)
            {
                case "cut": host.Cut(Seconds(value)); break;
                case "tunnel": host.FallSilent(Seconds(value)); break;
                case "slow": host.BytesPerSecond = int.Parse(value, CultureInfo.InvariantCulture) * 1024; break;
                case "refuse": service.Refusal = value.Length == 0 ? null : (CreateSessionStatus.InternalServerError, value); break;
                case "clock":
                    clock.Set(TimeOnly.Parse(value, CultureInfo.InvariantCulture));
                    service.EndSessions();
                    break;
                case "mend": damage.Mend(); break;
                default: Console.WriteLine(Orders); return;
            }
            service.Tell($"> {order}");
        }
        catch (FormatException)
        {
            Console.WriteLine(Orders);
        }
    }

    static TimeSpan Seconds(string value) => TimeSpan.FromSeconds(double.Parse(value, CultureInfo.InvariantCulture));
}
