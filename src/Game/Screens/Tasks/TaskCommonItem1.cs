using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A task of the seven days. The screen where it is done leads back.</summary>
public sealed class TaskCommonItem1 : TaskCommonItem
{
    protected override string IdKey => "id";

    protected override string PathKey => "tiaozhuan";

    protected override string ProgressOf(int progress, int goal) => progress < goal ? $"<color=#ff9169>{progress}</color>/{goal}" : $"{progress}/{goal}";

    protected override void Go()
    {
        SkipAction?.Invoke();
        Ui.PushOldAndSkipNewWidget(MainWidget.instance is null ? SystemType.关卡 : SystemType.主界面, Path);
    }
}
