using static Keepfall.Game.BigMapEventType;

namespace Keepfall.LocalServer;

/// <summary>What happens at landmarks, and where some monsters are beaten.</summary>
public sealed partial class Expedition
{
    /// <summary>Applies the first results of an event that waits. The others are lost.</summary>
    public void Choose(int cell, int count)
    {
        var waiting = Waiting.Find(each => each.Cell == cell);
        Refuse.If(waiting is null, "这里没有事件");
        Refuse.Unless(count >= 1 && count <= waiting.Results.Length, "次数不对");
        Waiting.Remove(waiting);
        ChangedAt = Now;
        var type = (BigMapEventType)Tables.Get("bigmap_event")[waiting.Event].Int("event_type");
        foreach (var result in waiting.Results.Take(count)) Apply(type, result);
    }

    /// <summary>What the wagon meets on a way: landmarks whose time has come, and where it stops an event that still waits for the player's choice.</summary>
    List<Happening> Meet(GridPos[] way)
    {
        List<Happening> met = [];
        foreach (var cell in way.Skip(1).Distinct())
        {
            if (Map.At(cell) is { latticeMapType: LatticeMapType.Decorate } landmark && IsDue(landmark))
            {
                Taken[landmark.id] = new(Now);
                met.Add(Happen(landmark.id, EventOf(landmark)));
            }
            else if (cell == way[^1] && Waiting.Find(each => each.Cell == Map.IdOf(cell)) is { } waiting)
                met.Add(new(waiting.Cell, waiting.Event, waiting.Results));
        }
        return met;
    }

    static int EventOf(LatticeMapData landmark) => landmark.dataHt.GetVal("type_id", 0);

    /// <summary>An event without a cool-down happens once.</summary>
    bool IsDue(LatticeMapData landmark)
    {
        var coolDown = Tables.Get("bigmap_event")[EventOf(landmark)].Int("colddown");
        var last = TakenAt(landmark);
        return last == 0 || coolDown > 0 && last + coolDown <= Now;
    }

    Happening Happen(int cell, int id)
    {
        var row = Tables.Get("bigmap_event")[id];
        var type = (BigMapEventType)row.Int("event_type");
        var draws = row.Text("result").Split(';');
        var results = ZMethodTool.Split(draws[Player.Chance.Next(draws.Length)], ',', 0);
        if (type is PhysicalPowerChange or MilitaryPowerChange)
        {
            Waiting.RemoveAll(each => each.Cell == cell);
            Waiting.Add(new(cell, id, results));
            return new(cell, id, results);
        }
        if (type.BringsGoods()) return new(cell, id, results, Player.Inventory.Grant(row.Int("prize"), results[0]));
        Apply(type, results[0]);
        return new(cell, id, results);
    }

    void Apply(BigMapEventType type, int result)
    {
        if (type is MilitaryPowerChange or MilitaryPowerAdd or MilitaryPowerReduce) Strengthen(result);
        else if (result > 0) Player.Inventory.Grant(ExpeditionStamina.Item, result);
        else Player.Inventory.Pay(ExpeditionStamina.Item, Math.Min(-result, Player.Inventory.Count(ExpeditionStamina.Item)));
    }

    /// <summary>Changes the badge while it lasts, or gives a new one.</summary>
    void Strengthen(int percent)
    {
        if (Buff == 0 || BuffEnd <= Now) (Buff, BuffEnd) = (0, Now + Tables.Parameters.Int("bigmap_buff_still_time"));
        var range = Tables.Parameters.Ints("bigmap_fight_buff_range");
        Buff = Math.Clamp(Buff + percent, range[0], range[1]);
    }
}
