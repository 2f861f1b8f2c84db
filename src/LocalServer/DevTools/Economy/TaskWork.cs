/*
 * Turns the first task under way that a single call can advance into an errand. SimulatedLife asks
 * for it only once Spending has nothing left to buy, and asks again after each errand until the
 * list is empty.
 */
namespace Keepfall.LocalServer;

/// <summary>Things that a player does only because a task asks for them.</summary>
static class TaskWork
{
    /// <summary>Empty when no task can be done so.</summary>
    public static List<Errand> Next(Player me)
    {
        var tasks = me.Get<Tasks>();
        IEnumerable<TaskList> lists = [tasks.Main, tasks.Daily, tasks.Weekly, tasks.PassDaily, tasks.PassWeekly, tasks.Lottery, .. tasks.SevenDays.Pages];
        var wishes =
            from list in lists
            from task in list.Rows
            where list.Status(task) == TaskStatus.UnderWay
            select For(me, list, task);
        // The query is lazy, so tasks after the first match aren't examined. One errand at a time
        // lets the next look see its effect.
        return [.. wishes.OfType<Errand>().Take(1)];
    }

    static Errand? For(Player me, TaskList list, TaskRow task)
    {
        switch (task.Event)
        {
            // Client tasks of other lists fall through to default and are left alone.
            case TaskEvent.Client when list is MainTask or DailyTasks:
                return new("GetClientTask", task.Id, task.Goal, list is MainTask ? 1 : 0);
            case TaskEvent.GalleryGive:
                var gallery = new CastleGallery(me.Realm);
                // FirstOrDefault gives 0 when each listed castle is already liked, and then there
                // is no errand.
                return gallery.List(RCType.System).Select(static entry => entry.Castle.Id)
                    .FirstOrDefault(castle => !gallery.IsLiked(castle, me)) is not 0 and var liked
                    ? new("DianzanCastle", liked) : null;
            case TaskEvent.Draw when me.Inventory.Count(ItemId.Coin) >= Goods.Steps("choujiang_xiaohao_pve")[Draws.CoinParts]:
                return new("ChooseSkillPartPrize", Draws.CoinParts, 0, 0, 0);
            default:
                return null;
        }
    }
}
