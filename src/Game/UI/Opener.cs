namespace Keepfall.Game;

/// <summary>Opens what a template names, for buttons that need no code of their own: <c>onClick="#MainWidget.Dialog('Setting')"</c>.</summary>
public sealed class Opener : Component
{
    /// <summary>Jumps to a system, with the usual unlock checks.</summary>
    public void System(SystemType system) => ZUITool.instance?.SkipWidget(system);

    public void Dialog(string name) => ZUITool.instance?.ShowDialog(name);

    /// <summary>The player's own profile.</summary>
    public void Profile(UserInfoType tab) => ZUITool.instance?.MyUserInfo(tab);
}

