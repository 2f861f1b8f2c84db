namespace Keepfall.LocalServer;

/// <summary>Things that a player does only because a task asks for them.</summary>
static class TaskWork
{
    /// <summary>Empty when no task can be done so.</summary>
    public static List<Errand> Next(Player me)
    {
        var tasks = me.Get<Tasks>();
        IEnumerable<TaskList> lists = [tasks.Main, tasks.Daily, tasks.Weekly, tasks.PassDaily, tasks.PassWeekly, tasks.Lottery, .. tasks.SevenDays.Pages];
        return lists.SelectMany(list => list.Rows.Where(task => list.Status(task) == TaskStatus.UnderWay).Select(task => For(me, list, task))).OfType<Errand>().Take(1).ToList();
    }

    static Errand? For(Player me, TaskList list, TaskRow task)
    {
        switch (task.Event)
        {
            case TaskEvent.Client when list is MainTask or DailyTasks:
                return new("GetClientTask", task.Id, task.Goal, list is MainTask ? 1 : 0);
            case TaskEvent.GalleryGive:
                var gallery = new CastleGallery(me.Realm);
                return gallery.List(RCType.System).FirstOrDefault(entry => !gallery.IsLiked(entry.Castle.Id, me)) is { Castle: { } castle } ? new("DianzanCastle", castle.Id) : null;
            case TaskEvent.Draw when me.Inventory.Count(ItemId.Coin) >= Goods.Steps("choujiang_xiaohao_pve")[Draws.CoinParts]:
                return new("ChooseSkillPartPrize", Draws.CoinParts, 0, 0, 0);
            default:
                return null;
        }
    }
}
