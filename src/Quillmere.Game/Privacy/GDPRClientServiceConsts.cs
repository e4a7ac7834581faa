/*
 * Holds the names that the privacy service shares with its surroundings: events and their payload
 * keys, context keys and keys of stored values. The stored keys must keep their text, or answers
 * saved on a device are no longer found and the defaults apply.
 */
namespace Quillmere.Privacy;

public static class GDPRClientServiceConsts
{
    /// <summary>
    /// Goes out with the boot event and, through Fill, with requests, where it is part of the
    /// signed header.
    /// </summary>
    public const string SDK_VERSION = "0.3.14";
    public const string COMPANY_NAME = "Tellurant";

    /// <summary>The start of the other services waits for this event.</summary>
    public const string BOOT_COMPLETE_EVENT = "gdpr-boot-complete";
    /// <summary>
    /// The value is the ConsentStatus as an int.
    /// </summary>
    public const string BOOT_COMPLETE_PAYLOAD__CONSENT_STATUS = "gdpr-boot-complete-payload-concent-status";
    public const string CONSENT_CHANGE_EVENT = "gdpr-consent-change";
    public const string CONSENT_CHANGE_PAYLOAD__CONSENT_STATUS = "gdpr-consent-change-payload-concent-status";
    public const string PAYLOAD__SDK_VERSION = "sdk_version";

    public const string CONTEXT = "GDPRClientService";
    public const string KEY__SKIP_CONSENT_APPROVAL = "GDPRSkipConsentApproval";

    /// <summary>The secret shared with the data-policy server.</summary>
    public const string KEY__HASH_SECRET_CODE = "HashSecretCode";
    /// <summary>
    /// Read at the start and taken only if it is a float; an int or a double is passed over and the
    /// scale stays 1.
    /// </summary>
    public const string KEY__ROLLBACK_TIME_SCALE = "RollbackTimeScaleValue";

    public const string PERSISTENCY__TERMS_STATUS = "data_policy_terms_of_services_status";
    public const string PERSISTENCY__AD_NETWORK_LIST = "consent_last_read_ad_network_list";
    public const string PERSISTENCY__AD_NETWORK_LIST_APP = "consent_last_controlled_app_version_network_list";
    /// <summary>
    /// Stored as an int; 0 is read when nothing is stored.
    /// </summary>
    public const string PERSISTENCY__CONSENT_STATUS = "data_policy_consent_status";
    public const string PERSISTENCY__CONSENT_SHOWED_ONCE = "data_policy_consent_showed_once";
    /// <summary>
    /// After a change from "en" to "de", this holds "en" and the last locale "de"; a start sets
    /// both to the current one.
    /// </summary>
    public const string PERSISTENCY__ORIGINAL_LOCALE = "data_policy_original_locale";
    public const string PERSISTENCY__LAST_LOCALE = "data_policy_last_locale";

    /// <summary>Whether the server has confirmed that the terms are accepted.</summary>
    public const string PERSISTENCY__TERMS_SYNCED = "terms_of_services_status_synced";

    /// <summary>Whether the server has confirmed the present answer.</summary>
    public const string PERSISTENCY__CONSENT_SYNCED = "consent_status_synced";
}
