namespace Keepfall.Game;

/// <summary>Tasks that the fall of a hero decides.</summary>
static class HeroTasks
{
    public static void CheckKillTarget(TaskWatch watch) => watch.OnDestroyed(watch.Enemy, _ => watch.Decide(achieved: true, decidesLevel: true));

    /// <summary>The task's time is that of the level.</summary>
    public static void CheckLimitTimeSkillTarge(TaskWatch watch) => CheckKillTarget(watch);

    public static void CheckLiveTime(TaskWatch watch)
    {
        var fallen = false;
        watch.OnDestroyed(watch.Own, _ => fallen = true);
        watch.EachFrame = () =>
        {
            if (TutorialLevelController.current?.Elapsed > watch.Task.taskDatas[0]) watch.Decide(achieved: true);
            else if (fallen) watch.Decide(achieved: false, decidesLevel: true);
        };
    }
}
