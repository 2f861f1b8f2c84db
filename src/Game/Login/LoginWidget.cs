namespace Keepfall.Game;

/// <summary>The login screen.</summary>
public sealed class LoginWidget : ZWidget<LoginWidget>
{
    /// <summary>What the login is doing just now.</summary>
    public string Status { get; private set; } = "";

    /// <summary>The answer to "MLogin": a code and the player's record.</summary>
    public event Action<int, object?>? OnLogin;

    public static void ShowMsg(string text)
    {
        if (instance is { } open) open.Status = text;
    }

    public void LoginLogicCallBack(int code, object? data) => OnLogin?.Invoke(code, data);

    /// <summary>Lets the player choose another account.</summary>
    public void OnClickXuanZhuan() => Status = "";
}
