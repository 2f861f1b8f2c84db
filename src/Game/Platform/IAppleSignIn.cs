namespace Keepfall.Game;

public interface IAppleSignIn
{
    /// <summary>Asks for neither name nor e-mail address. The callbacks run inside <see cref="Update"/>.</summary>
    void LoginWithAppleId(Action<AppleCredential> success, Action error);

    void Update();
}
